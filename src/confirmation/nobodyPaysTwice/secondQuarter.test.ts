/*
 * Runs the same nobodyPaysTwice helper with 1 as its argument.
 */
import { nobodyPaysTwice } from '@test/nobodyPaysTwice'

nobodyPaysTwice(1)
