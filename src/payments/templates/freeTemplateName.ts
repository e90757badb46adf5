import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'

/** For a template that the customer has not named. The bank refuses a name that another one has, so it is numbered. */
export async function freeTemplateName(wanted: string): Promise<string> {
  await fetchData([dataIds.TEMPLATES])
  const taken = new Set(selectData(dataIds.TEMPLATES)(getState()).map(({ name }) => name))
  let name = wanted
  for (let count = 2; taken.has(name); count++) name = `${wanted} ${count}`
  return name
}
