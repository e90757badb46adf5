/*
 * Draws the services page with 5,000 providers made from the sandbox's own. The providers and
 * their groups are put into the client's data before the page is drawn, so that it has them from
 * its first drawing.
 */
import { providers, serviceGroups } from '@sandbox/services/providers'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { ServicesPage } from '@/services/catalogue/ServicesPage'
import { drawPage, prepareClient } from '../measuredPage'
import '@/ui/tokens.css'
import '@/ui/base.css'

await prepareClient()
const list = Array.from({ length: 5000 }, (_, place) => {
  // The remainder goes through the sandbox's providers again and again. The place added to the
  // name and the key words tells the copies apart and gives a search for a number something to
  // find.
  const { record } = providers[place % providers.length] ?? {}
  return { ...record, id: String(place), name: `${record?.name} ${place}`, keyWords: `${record?.keyWords} ${place}` }
})
updateData(dataIds.SERVICES, { list })
updateData(dataIds.SERVICE_GROUPS, { list: serviceGroups })
drawPage(
  <RouterAdapterComponent>
    <ServicesPage />
  </RouterAdapterComponent>,
)
