/*
 * Runs the shared nobodyPaysTwice helper with 0; its sibling passes 1.
 */
import { nobodyPaysTwice } from '@test/nobodyPaysTwice'

nobodyPaysTwice(0)
