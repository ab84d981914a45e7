import { wallLock } from "../wallLock";
import { isPhone } from "../phone";
import { unlessClosed } from "./shareFile";

/** Hands a text to the app that people choose. False in a browser without a share sheet: copy it there instead. */
export const shareText = async (text: string, title: string): Promise<boolean> => {
  if (!isPhone && !("share" in navigator)) return false;
  if (!(await wallLock.passes())) return true;
  const { Share } = await import("@capacitor/share");
  await Share.share({ title, text }).catch(unlessClosed);
  return true;
};
