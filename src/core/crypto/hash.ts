/*
 * Gives MD5 and SHA-1 digests of a text's UTF-8 bytes as hex; a missing text counts as empty.
 */
import { md5 as md5Digest, sha1 as sha1Digest } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

export const md5 = (text = ''): string => bytesToHex(md5Digest(utf8ToBytes(text)))
export const sha1 = (text = ''): string => bytesToHex(sha1Digest(utf8ToBytes(text)))
/**
 * The salt follows the 40 hex characters of the inner digest, not its 20 raw bytes.
 */
export const saltedSha1 = (text: string, salt = ''): string => sha1(sha1(text) + salt)
