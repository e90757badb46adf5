/*
 * Shows the window of one deposit after the bank has been asked for it. An effect starts the
 * request for the id in the modal state, and depositActions puts the answer into the store, where
 * its status lets the window appear. Until then there is a loader, or a failure with a way to try
 * again. Leaving the window clears the record.
 */
import { useCallback, useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import { orderPages, phonePage, sharedPages } from '@/productPages/window/sharedPages'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import type { DepositRecord } from '@/products/productRecords'
import { depositSelectors } from '@/products/productSelectors'
import { Loader } from '@/ui/loader/Loader'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { DepositDetailsBlock } from './DepositDetailsBlock'
import { DepositModalHeader } from './DepositModalHeader'
import { depositActions } from './depositActions'
import { useDepositMenu } from './depositMenu'

/**
 * Pages wrapped in retryingLazy load their code on first use. The keys are the names that menu
 * entries give as their ref.
 */
const depositWindow: ProductWindowKind<DepositRecord> = {
  data: [dataIds.DEPOSITS],
  lists: [depositSelectors.allDeposits],
  switcherLabel: 'deposits/depositNameLabel',
  menuHeader: 'deposits/depositTransactions',
  Summary: DepositModalHeader,
  useMenu: useDepositMenu,
  pages: {
    ...sharedPages,
    ...orderPages,
    phone: phonePage,
    // The window opens on this page, so its code is loaded with the window.
    details: () => DepositDetailsBlock,
    transactions: retryingLazy(() => import('./DepositHistory').then(module => module.DepositTransactions)),
    serviceHistory: retryingLazy(() => import('./DepositHistory').then(module => module.DepositServiceHistory)),
    cards: retryingLazy(() => import('@/productPages/window/LinkedCardsList').then(module => module.LinkedCardsList)),
    close: retryingLazy(() => import('../close/DepositClosePage').then(module => module.DepositClosePage)),
  },
}

export function DepositModal() {
  const id = useSelector(({ modal }) => modal.data?.id)
  const isFetched = useSelector(({ deposits }) => deposits.depositModal.status === fetchStatuses.FETCHED)
  // If the deposit is not in the list, the window closes by itself and the bank is not asked.
  const isListed = useSelector(state => depositSelectors.allDeposits(state).data.some(deposit => deposit.id === id))
  // Kept here because the store learns of a success only: fetchDeposit reports a failure through
  // its result.
  const [hasFailed, setFailed] = useState(false)
  // Serves as the effect and as the retry. It gives true for an outdated request that failed, so
  // an earlier deposit's failure is not shown for the current one.
  const load = useCallback(() => {
    setFailed(false)
    if (isListed) void depositActions.fetchDeposit(String(id)).then(isThere => setFailed(!isThere))
  }, [id, isListed])
  // Runs again when the id changes or the deposit enters or leaves the list, since load is a new
  // function then.
  useEffect(load, [load])
  // The function is returned as the cleanup, not called here. It also takes a turn, so an answer
  // that arrives after closing is ignored.
  useEffect(() => depositActions.resetDepositModal, [])

  if (isFetched || !isListed) return <ProductWindow kind={depositWindow} />
  return hasFailed ? <FetchFailure onReload={load} /> : <Loader />
}
