import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { embossedName, longestEmbossedName } from '@/i18n/masks/letters'

/** The name that is printed on a new card: "Смирнова Анна Сергеевна" gives "ANNA SMIRNOVA". */
export function getCardEmbossedName(state: RootState): string {
  const name = embossedName(selectData(dataIds.USER_INFO)(state).personalData?.nameFull ?? '')
  const [last, first] = name.slice(0, longestEmbossedName).split(' ')
  return [first, last].filter(Boolean).join(' ')
}
