import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getAppealKey } from '@/i18n/details'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'

/** The text of an empty list. It addresses the customer by name. */
export function NoProducts({ k }: { readonly k: TextKey }) {
  const { firstName, middleName, addInfo } = useSelector(selectData(dataIds.USER))
  const name = [firstName, middleName].filter(Boolean).join(' ')
  return <Text k={k} args={[getAppealKey(addInfo?.gender), name]} />
}
