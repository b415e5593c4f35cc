/** Asks the device's store for its rating sheet. A browser has no store, so nothing happens there. */
export function requestStoreReview(): void {}
