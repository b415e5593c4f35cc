/** Opens the rating sheet of the device's app store. Browsers have none, so it does nothing there. */
export function requestStoreReview(): void {}
