import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { Loader } from '@/ui/loader/Loader'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { chargeSearchActions } from '../requisites/chargeSearchActions'
import { RequisitesFailure } from '../requisites/RequisitesButtons'
import { gisGmpSettingsActions } from './searchSettings'

/** The two kinds that the state's register of payments holds. */
export interface OfRegister {
  readonly kind: 'fines' | 'taxes'
}

/** Shows a page of fines or taxes once the search settings and the saved requisites are read. */
export function RegisterFrame({ kind, children }: OfRegister & { readonly children: ReactNode }) {
  const settings = useSelector(state => state.GISGMPConfigurations)
  const { initialized, fetching } = useSelector(({ charges }) => charges.IP[kind].requisitesResult)
  useMountEffect(() => {
    void gisGmpSettingsActions.load()
    void chargeSearchActions.fetchInitialCharges(kind)
  })
  return (
    <FetchStatusView state={settings} onReload={() => void gisGmpSettingsActions.load()}>
      {initialized && !fetching ? (
        <>
          <RequisitesFailure kind={kind} />
          {children}
        </>
      ) : (
        <Loader />
      )}
    </FetchStatusView>
  )
}
