import { isPhone } from "./phone";
import { download } from "./shareFile";

/** Lets people keep a secret, such as backup codes. The phone hands it to the app that they choose and leaves no file. */
export const saveText = async (name: string, text: string): Promise<void> => {
  if (isPhone) {
    const { Share } = await import("@capacitor/share");
    // Closing the sheet counts as a failure there.
    await Share.share({ title: name, text }).catch(() => undefined);
  } else download({ name, type: "text/plain", text });
};
