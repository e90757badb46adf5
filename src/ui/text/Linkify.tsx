import { Children, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react'
import { decodeReferences, parseString } from './addresses'
import { OutsideLink } from './OutsideLink'

/** A text with its addresses as links. */
const linkified = (text: string): ReactNode =>
  parseString(text).map(({ string, type }, number) => {
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have no id
    if (type === 'text') return <Fragment key={number}>{decodeReferences(string)}</Fragment>
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have no id
      <OutsideLink key={number} href={type === 'mail' ? `mailto:${string}` : string}>
        {string}
      </OutsideLink>
    )
  })

const isHtml = (node: ReactNode): node is ReactElement<{ children?: ReactNode }> =>
  isValidElement(node) && (typeof node.type === 'string' || node.type === Fragment)

function linkifyNode(node: ReactNode): ReactNode {
  if (typeof node === 'string') return linkified(node)
  if (Array.isArray(node)) return Children.map(node, linkifyNode)
  // Links and components stay as they are.
  return isHtml(node) && node.type !== 'a' ? linkifyNode(node.props.children) : node
}

/** Makes links of the e-mail and web addresses in a text. HTML elements in it are replaced by their content. */
export const Linkify = ({ children }: { readonly children: ReactNode }) => (
  <span className="Linkify">{linkifyNode(children)}</span>
)

const anchors = /<a(?=[\s>])([^>]*)>([\s\S]*?)<\/a>/gi
const addressOf = (attributes: string) => /\bhref\s*=\s*(["'])(.*?)\1/i.exec(attributes)?.[2]

export const textLinkify = {
  /**
   * Turns the anchor tags of a server's text into links, all of them to `href` when it is given. Any other markup
   * stays text. The pieces are keyed "text-" or "link-" and their number.
   */
  replaceAnchors(text: string | null | undefined, href?: string): ReactElement | '' {
    if (!text) return ''
    const pieces: ReactElement[] = []
    const add = (content: string, address?: string) => {
      const number = pieces.length
      const words = decodeReferences(content)
      pieces.push(
        address ? (
          <OutsideLink key={`link-${number}`} href={decodeReferences(address)}>
            {words}
          </OutsideLink>
        ) : (
          <span key={`text-${number}`}>{words}</span>
        ),
      )
    }
    let position = 0
    for (const { 0: anchor, 1: attributes = '', 2: content = '', index } of text.matchAll(anchors)) {
      add(text.slice(position, index))
      add(content, href ?? addressOf(attributes))
      position = index + anchor.length
    }
    add(text.slice(position))
    return <span>{pieces}</span>
  },

  /** A server's text with its links, whether they are tags or bare addresses. */
  linkifyText: (text: string): ReactNode =>
    new RegExp(anchors).test(text) ? textLinkify.replaceAnchors(text) : <Linkify>{text}</Linkify>,
}
