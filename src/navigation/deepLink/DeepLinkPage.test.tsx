/*
 * Renders DeepLinkPage against a sandbox bank and waits for the hash that it ends on; unknown,
 * malformed and absent ids end on "#/".
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { render, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { routerHistory } from '@/platform/routerHistory'
import { DeepLinkPage } from './DeepLinkPage'

// The id is decoded twice, by the query parser and by findAddress: spring%252F2027 becomes
// spring%2F2027, then spring/2027. %25 becomes a bare %, on which decodeURIComponent throws, and
// the page falls back to "/".
test.each([
  ['?routeId=new-deposit', '#/depositRequest'],
  [
    `?routeId=${encodeURIComponent(encodeURIComponent('spring/2027'))}`,
    '#/operations?period=spring&card=%D0%9C%D0%98%D0%A0',
  ],
  ['?routeId=unknown', '#/'],
  ['?routeId=%25', '#/'],
  ['', '#/'],
])('/l%s leads to %s', async (search, address) => {
  plugTestPorts()
  const { bank } = serveSandbox()
  apiClient.setToken()
  await apiClient.get('v1/configs')
  for (const session of bank.sessions.values()) session.customerId = '1001'
  routerHistory.push(`/l${search}`)
  const { unmount } = render(<DeepLinkPage />)
  await waitFor(() => expect(window.location.hash).toBe(address))
  unmount()
})
