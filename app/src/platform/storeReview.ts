import { isPhone } from "./phone";

/** The store's own question for a rating, over the app. The store decides whether it shows; browsers have none. */
export const askForReview = async (): Promise<void> => {
  if (!isPhone) return;
  const { InAppReview } = await import("@capacitor-community/in-app-review");
  await InAppReview.requestReview();
};
