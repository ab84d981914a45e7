import { showSnack } from "@/config/themes";
import { S } from "@/generated/S";

let isOpen = false;

/**
 * @public Listens to a spoken command and carries it out, in a sheet over the page. Its code is loaded on the first
 * call.
 */
export async function openVoiceControl(): Promise<void> {
  if (isOpen) return;
  isOpen = true;
  try {
    await (await import("./control/VoiceControlSheet")).showVoiceControlSheet();
  } catch {
    showSnack(S.cmLoadFailed);
  } finally {
    isOpen = false;
  }
}
