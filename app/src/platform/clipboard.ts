import { Clipboard } from "@capacitor/clipboard";

/** Whether the text is on the clipboard now. A browser refuses on plain http, and when the page has no focus. */
export const copyText = (text: string): Promise<boolean> =>
  Clipboard.write({ string: text }).then(
    () => true,
    () => false,
  );
