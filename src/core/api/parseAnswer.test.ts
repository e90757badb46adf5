/*
 * Feeds `parseAnswer` small JSON texts and compares the whole result, pairing fields that must be
 * converted with similar ones that must stay as they are.
 */
import { expect, test } from 'vitest'
import { parseAnswer } from './parseAnswer'

// Each row holds a title, the bank's text and the expected value. Near misses show where a rule
// ends: `keysLeft` has the name of a count, but "007" begins with a zero and stays a text;
// `docDate` keeps its time because `Z` is no numeric offset. In the last row a null goes from a
// list that holds records, while `[null,1]` holds none and keeps it.
test.each([
  [
    'numeric ids',
    '{"id": 12, "docId":9007199254740993,"doc_id":7}',
    { id: '12', docId: '9007199254740993', doc_id: '7' },
  ],
  ['ids in a list', '{"regions":[1, 20],"bankIds":[]}', { regions: ['1', '20'], bankIds: [] }],
  ['an id that names nothing', '{"templateId":0,"serviceId":null}', { templateId: 0 }],
  ['the id of a kind of document', '{"personalIdDocType":1}', { personalIdDocType: '1' }],
  ['counts', '{"timeToLive":"120","offset": "0","fractDigits":"2"}', { timeToLive: 120, offset: 0, fractDigits: 2 }],
  ['kinds and pages', '{"format":"1","pageSize":"10","countList":"5"}', { format: 1, pageSize: 10, countList: 5 }],
  [
    'other texts of digits',
    '{"amount":"120","keysLeft":"007","country":"643"}',
    { amount: '120', keysLeft: '007', country: '643' },
  ],
  [
    'a day with the zone of the bank',
    '{"birthDate":"1990-05-12T00:00:00+03:00","payDate":"2027-01-09T00:00:00.000+0300"}',
    { birthDate: '1990-05-12', payDate: '2027-01-09' },
  ],
  [
    'other moments',
    '{"date":"2027-01-09T00:00:00+03:00","docDate":"2027-01-09T00:00:00Z","closeTime":"1970-01-01T00:00:00+03:00"}',
    { date: '2027-01-09T00:00:00+03:00', docDate: '2027-01-09T00:00:00Z', closeTime: '1970-01-01T00:00:00+03:00' },
  ],
  ['other numbers', '{"paid":12,"number":5,"isValid":1,"from":1.5}', { paid: 12, number: 5, isValid: 1, from: 1.5 }],
  ['JSON in a text', '{"data":"{\\"id\\":5,\\"iso\\":\\"RUB\\"}"}', { data: '{"id":5,"iso":"RUB"}' }],
  ['the rouble by its new name', '{"currencyIsoCode":"RUB","iso":"RUB"}', { currencyIsoCode: 'RUR', iso: 'RUR' }],
  ['an option of some list', '{"value":"RUB"}', { value: 'RUB' }],
  ['nulls', '[null,{"name":null},{"list":[null,1]}]', [{}, { list: [null, 1] }]],
])('reads %s', (_, text, answer) => expect(parseAnswer(text)).toEqual(answer))
