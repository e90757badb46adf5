const idle = { fetching: false, error: false }
const unread = { initialized: false, ...idle }
const requisitesResult = { ...unread, updating: false }
const subscriptionResult = { ...idle, subscribing: false }
const list = { searchText: '', pageOffset: 0 }
/** Of the first row in which a customer writes whose bills to look for. */
const searchId = '3f0c8f0e-52d1-4b8e-9a63-6f6f5d1f7a10'

/** Bills and fines before anybody has asked for them. */
export const noCharges = {
  UIN: {
    searchRequisitesResult: { ...unread, items: [] },
    searchRequisitesResultII: { ...unread, items: [] },
  },
  IP: {
    housing: {
      tempSearchRequisites: { apartments: [{ searchId, searchValue: {} }] },
      searchRequisitesResult: { ...unread, items: [], ...list },
      requisitesResult,
      subscriptionResult,
      modalCharge: null,
    },
    fines: {
      tempSearchRequisites: { docs: [{ searchId }] },
      searchRequisitesResult: { ...unread, items: [] },
      requisitesResult,
      subscriptionResult,
    },
    taxes: { searchRequisitesResult: { ...unread, items: [] }, requisitesResult, subscriptionResult },
  },
  FSG: { charges: [], chargesResult: { ...unread, ...list }, requisites: [], requisitesResult },
}
