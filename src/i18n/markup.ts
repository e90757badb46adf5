/*
 * Parses a text as XML and rebuilds its nodes as React elements, copying a few attributes and
 * dropping the rest. A text that is not well-formed is shown without its tags.
 */
import { createElement, type ReactNode } from 'react'
import { isSafeAddress } from '@/core/safeUrl'

function toElement(node: Node): ReactNode {
  if (!(node instanceof Element)) return node.textContent
  const address = node.getAttribute('href')
  const target = node.getAttribute('target') ?? undefined
  const properties = {
    className: node.getAttribute('class') ?? undefined,
    href: address && isSafeAddress(address) ? address : undefined,
    target,
    rel: target && 'noopener noreferrer',
  }
  // Children are passed as separate arguments, so React asks for no keys.
  return createElement(node.tagName, properties, ...Array.from(node.childNodes, toElement))
}

/** Turns a text with well-formed markup into elements. It only keeps the attributes `class`, `href` and `target`. */
export function readMarkup(text: string): ReactNode {
  const parser = new DOMParser()
  // XML needs a single root, which the `span` provides for texts with several nodes.
  const markup = parser.parseFromString(`<span>${text}</span>`, 'application/xml')
  if (!markup.querySelector('parsererror')) return toElement(markup.documentElement)
  // The HTML parser accepts broken markup, and only its text is taken.
  return parser.parseFromString(text, 'text/html').body.textContent
}
