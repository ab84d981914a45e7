import { isPhone } from "../phone";
import { download } from "./shareFile";
import { shareText } from "./shareText";

const name = "kestrin-backup-codes.txt";

/**
 * Lets people store the codes, which are secret. The phone passes them to the app that people choose and leaves no
 * file.
 */
export const saveBackupCodes = async (text: string): Promise<void> => {
  if (isPhone) await shareText(text, name);
  else download({ name, type: "text/plain", text });
};
