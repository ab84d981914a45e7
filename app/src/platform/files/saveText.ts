import { isPhone } from "../phone";
import { download } from "./shareFile";
import { shareText } from "./shareText";

/** Lets people keep a secret, such as backup codes. The phone hands it to the app that they choose and leaves no file. */
export const saveText = async (name: string, text: string): Promise<void> => {
  if (isPhone) await shareText(text, name);
  else download({ name, type: "text/plain", text });
};
