/*
 * Draws a modal's title, a numbered list of rules and a closing paragraph, all of them taken from
 * translated texts.
 */
import { Text, useTranslator } from '@/i18n/localize'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import './ImageRequirementsView.css'

/** Which pictures may be printed on a card. */
export function ImageRequirementsView() {
  const translate = useTranslator()
  // One translated text holds the whole list, a rule per line. A line is also its item's React
  // key, so two equal lines would clash.
  const lines = translate('cards/imageRequirements').split('\n')
  return (
    <>
      <ModalTitle>
        <Text k="cards/imageRequirementsHeader" />
      </ModalTitle>
      <ol className="ryx-ordered-list">
        {lines.map(line => (
          <li key={line}>{line}</li>
        ))}
      </ol>
      <p>
        <Text k="cards/imageRequirementsViolation" />
      </p>
    </>
  )
}
