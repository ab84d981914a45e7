import { isPhone } from "./phone";

/** Lets people keep a text: as a file in a browser, on the phone wherever its share sheet can put it. */
export const saveText = async (name: string, text: string): Promise<void> => {
  if (isPhone) {
    const { Share } = await import("@capacitor/share");
    // Closing the sheet counts as a failure there.
    await Share.share({ title: name, text }).catch(() => undefined);
    return;
  }
  const link = document.createElement("a");
  link.href = URL.createObjectURL(new Blob([text], { type: "text/plain" }));
  link.download = name;
  link.click();
  URL.revokeObjectURL(link.href);
};
