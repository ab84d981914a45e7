import { isPhone } from "../phone";
import { download } from "./shareFile";
import { shareText } from "./shareText";

const name = "kestrin-backup-codes.txt";

/** Lets people keep them, as the secret that they are. The phone hands it to the app that they choose and leaves no file. */
export const saveBackupCodes = async (text: string): Promise<void> => {
  if (isPhone) await shareText(text, name);
  else download({ name, type: "text/plain", text });
};
