import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { embossedName } from '@/i18n/masks/letters'

/** The name that is printed on a new card: "Смирнова Анна Сергеевна" gives "ANNA SMIRNOVA". */
export function getCardEmbossedName(state: RootState): string {
  const [last, first] = embossedName(selectData(dataIds.USER_INFO)(state).personalData?.nameFull ?? '').split(' ')
  return [first, last].filter(Boolean).join(' ')
}
