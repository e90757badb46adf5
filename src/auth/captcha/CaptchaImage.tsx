/*
 * Draws the picture of a code and, depending on `refresher`, a link for getting another. It keeps
 * no state of its own: a click only calls `onRefresh`, and the new picture arrives through the
 * `captcha` prop.
 */
import { Text } from '@/i18n/startText'
import { StyledLink } from '@/ui/blocks/StyledLink'
import type { Captcha } from './captchaSlice'
import './CaptchaBlock.css'

const shownWidth = 185

/** Where the link for another picture is: in a line above the picture, under it, or nowhere. */
export type CaptchaRefresher = 'line' | 'small' | 'none'

interface CaptchaImageProps {
  readonly captcha: Captcha
  readonly refresher?: CaptchaRefresher
  readonly onRefresh: () => void
}

export function CaptchaImage({ captcha, refresher = 'line', onRefresh }: CaptchaImageProps) {
  // A size missing from the answer counts as 240 by 60. The width on the page stays 185 and the
  // height keeps the ratio: an answer of 300 by 120 is drawn 185 by 74.
  const { showCaptcha, data, captchaWidth = 240, captchaHeight = 60 } = captcha
  if (!showCaptcha) return null
  return (
    <div className="ryx-captcha__picture">
      {refresher === 'line' && (
        <p className="ryx-captcha__problem">
          <Text k="registration/captchaSeeProblem" />{' '}
          <StyledLink onClick={onRefresh}>
            <Text k="registration/captchaReload" />
          </StyledLink>
        </p>
      )}
      <img src={data} alt="CAPTCHA" width={shownWidth} height={(shownWidth * captchaHeight) / captchaWidth} />
      {refresher === 'small' && (
        <StyledLink onClick={onRefresh}>
          <Text k="registration/captchaReloadImage" />
        </StyledLink>
      )}
    </div>
  )
}
