/*
 * Draws the region picker, the window of all services and the template field against the live
 * store. The region and the services come from selectors; a press of the button hands the services
 * to showAllServices, and the window is drawn here while the modal data in the store names that
 * product.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { SaveAsTemplate } from '@/payments/templates/SaveAsTemplate'
import { AllServicesModal } from '@/services/catalogue/AllServicesModal'
import { showAllServices } from '@/services/catalogue/allServices'
import { catalogueServicesSelector } from '@/services/catalogue/catalogueServices'
import { SelectServiceRegion } from '@/services/catalogue/SelectServiceRegion'
import { Button } from '@/ui/button/Button'
import { useData } from '@/ui/data/useData'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { type CatalogueEntry, Example, Examples } from '../Example'

function Providers() {
  const regionId = useSelector(({ services }) => services.regionId)
  // The same value goes to showAllServices on a press, so the window gets the services as they
  // were at the latest render.
  const services = useSelector(catalogueServicesSelector)
  // The catalogue is drawn without the part of the client that shows windows.
  const isListOpen = useSelector(({ modal }) => modal.data?.product === 'ALL_SERVICES')
  // Undefined until setName stores a first value, so SaveAsTemplate starts without a name.
  const [name, setName] = useState<string>()
  // The returned value is not used: the list for the window comes from the selector above.
  useData(dataIds.SERVICES)
  return (
    <Examples>
      <Example name="SelectServiceRegion">
        <SelectServiceRegion items={useData(dataIds.SERVICE_REGIONS)} value={regionId} />
      </Example>
      <Example name="AllServicesModal, with the providers of that region">
        <Button text="Все услуги" onClick={() => showAllServices({ services, groupName: 'Все услуги' })} />
        {isListOpen && (
          <ModalContainer>
            <AllServicesModal />
          </ModalContainer>
        )}
      </Example>
      <Example name="SaveAsTemplate">
        <SaveAsTemplate value={name} onChange={setName} />
      </Example>
    </Examples>
  )
}

export const providersEntry: CatalogueEntry = { title: 'Providers', Component: Providers }
