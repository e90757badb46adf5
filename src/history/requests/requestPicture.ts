/*
 * Chooses the picture of a request by its type: `fpsLogoDocTypes` lists those that get the `sbp`
 * tile, and the others share one document tile.
 */
import { fpsLogoDocTypes } from '@/documents/documentTypes'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import type { Drawing } from '@/icons/drawing'
import { operationTiles } from '@/icons/tiles/operationTiles'
import { rowTile } from '@/icons/tiles/tile'

/**
 * Built once when the module loads, so rows share the same drawing.
 */
const requestTile = rowTile(DocumentIcon)

export const requestPictureOf = (docType = ''): Drawing | undefined =>
  fpsLogoDocTypes.includes(docType) ? operationTiles.sbp : requestTile
