import { useEffect, useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { omniSync } from '@/core/omni/omniSync'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { depositCalcForm } from '../calc/depositCalcSlice'
import { AcceptanceForm } from './AcceptanceForm'
import { DepositRequestForm } from './DepositRequestForm'
import type { Acceptance } from './depositRequest'
import { depositRequestForm } from './depositRequestSlice'
import { prepareOpening } from './prepareOpening'
import { readRequestLink } from './requestLink'
import './depositRequest.css'

const { DEPOSIT_GROUPS, DEPOSIT_TYPES, DEPOSIT_TERMS, ACCOUNTS, CARDS, DEPOSITS, CURRENCIES, CONFIGS } = dataIds

function Steps({ search }: { readonly search: string }) {
  const hasGroups = useSelector(selectData(DEPOSIT_GROUPS)).length > 0
  const [acceptance, setAcceptance] = useState<Acceptance>()
  // The fields are drawn only after that: a picker with a single item would choose it and overwrite the link's value.
  const [isPrepared, setPrepared] = useState(false)
  useLayoutEffect(() => {
    const link = readRequestLink(search)
    const end = link && omniSync.showInstead([depositRequestForm, depositCalcForm])
    prepareOpening(link)
    setPrepared(true)
    return end
  }, [search])

  if (!hasGroups) {
    return (
      <Page>
        <InfoText>
          <Text k="deposits/typesEmpty" />
        </InfoText>
      </Page>
    )
  }
  return (
    <>
      {/* Stays mounted, so that the customer finds it as they left it. */}
      <div className="ryx-page" hidden={acceptance !== undefined}>
        {isPrepared && <DepositRequestForm onAccept={setAcceptance} />}
      </div>
      {acceptance && <AcceptanceForm acceptance={acceptance} onBack={() => setAcceptance(undefined)} />}
    </>
  )
}

/** The page for opening a deposit. The offers are read again each time, so that the conditions are today's. */
export function DepositRequestPage() {
  const search = useSelector(({ routing }) => routing.location.search)
  const [isFresh, setFresh] = useState(false)
  useEffect(() => {
    void fetchData([DEPOSIT_GROUPS, DEPOSIT_TYPES].map(id => ({ id, forced: true }))).then(() => setFresh(true))
  }, [])
  return (
    <RequireData
      types={[DEPOSIT_GROUPS, DEPOSIT_TYPES]}
      optional={[DEPOSIT_TERMS, ACCOUNTS, CARDS, DEPOSITS, CURRENCIES, CONFIGS]}
    >
      {isFresh ? <Steps key={search} search={search} /> : <Loader />}
    </RequireData>
  )
}
