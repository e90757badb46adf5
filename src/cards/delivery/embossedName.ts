import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { embossedName } from '@/i18n/masks/letters'

/** The name that is printed on a new card: "ANNA SMIRNOVA" of "Смирнова Анна Сергеевна". */
export function getCardEmbossedName(state: RootState): string {
  const [last, first] = embossedName(selectData(dataIds.USER_INFO)(state).personalData?.nameFull ?? '').split(' ')
  return [first, last].filter(Boolean).join(' ')
}
