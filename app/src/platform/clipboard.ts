import { Clipboard } from "@capacitor/clipboard";

/** Copies a text; false if that failed. Browsers refuse on plain http, and when the page has no focus. */
export const copyText = (text: string): Promise<boolean> =>
  Clipboard.write({ string: text }).then(
    () => true,
    () => false,
  );
