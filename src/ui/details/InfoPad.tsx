/*
 * Draws one row of a details list, or nothing if `isShown` turns the row down. A row with a marker
 * as its value becomes a heading; any other gets its label, its value, then links, descriptions
 * and children, with the icon last. How the value is drawn depends on its type, the row's id and
 * `htmlMode`.
 */
import { Fragment, type ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { StyledLink } from '../blocks/StyledLink'
import { DocumentIconLink } from '../documents/DocumentIconLink'
import { ImageView } from '../documents/ImageView'
import { SafeHtml } from '../SafeHtml'
import { type InfoRow, isShown } from './infoRows'
import './InfoPad.css'

interface InfoPadProps {
  readonly item: InfoRow
  /** The value is markup from the server. */
  readonly htmlMode?: boolean
}

/**
 * Numbers and elements go to React as they are; the picture and markup branches need a string. The
 * id is tested first, so a picture stays one in `htmlMode` too.
 */
function shownValue({ id, value }: InfoRow, htmlMode: boolean): ReactNode {
  if (typeof value !== 'string') return value
  if (id === 'BASE64') return <ImageView value={value} className="ryx-detail__picture" />
  return htmlMode ? <SafeHtml html={value} /> : value
}

/** A row of details: a small label with the value under it. */
export function InfoPad({ item, htmlMode = false }: InfoPadProps) {
  // The empty default lets `[link].flat()` below treat no link, a single one and a list alike.
  const { name, value, link = [], description, addDescription, icon, modifiers, children } = item
  if (!isShown(item)) return null
  // This comes after the check above, so a heading without a name isn't drawn unless it is forced.
  if (value === '%HEADER%' || value === '%SUBHEADER%') {
    return (
      <li className={mergeModifiers('ryx-detail-heading', value === '%SUBHEADER%' && 'small')}>
        <h3>{name}</h3>
      </li>
    )
  }
  return (
    <li className={mergeModifiers('ryx-detail', modifiers)}>
      <div className="ryx-detail__name">{name}</div>
      <div className={mergeModifiers('ryx-detail__value', typeof value === 'string' && !htmlMode && 'plain')}>
        {shownValue(item, htmlMode)}
        {[link].flat().map(({ href, onClick, text, iconLink }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the links have no id
          <Fragment key={index}>
            {' '}
            <StyledLink to={href} onClick={onClick}>
              {iconLink ? <DocumentIconLink link={href} isAlone /> : text}
            </StyledLink>
          </Fragment>
        ))}
        {description && <div className="ryx-detail__description">{description}</div>}
        {addDescription && <div className="ryx-detail__description">{addDescription}</div>}
        {children}
      </div>
      {typeof icon === 'string' ? icon && <img className="ryx-detail__icon" src={icon} alt="" /> : icon}
    </li>
  )
}
