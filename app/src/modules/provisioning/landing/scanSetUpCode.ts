import { showSnack } from "@/config/themes";
import { scanCode } from "@/core/scanner/scanCode";
import { S } from "@/generated/S";
import { showClaimLabelSheet } from "../claim/ClaimLabelSheet";
import { openSetUp } from "../setUpDevice";
import { readSetUpCode } from "./readSetUpCode";

/** Lets people scan a code and does what it asks for. Gives the sentence for a code that is of no use. */
export const scanSetUpCode = async (): Promise<string | undefined> => {
  const scanned = await scanCode();
  if (!scanned) return undefined;
  const code = readSetUpCode(scanned.text);
  if (code.kind === "useless") return code.why;
  if (code.kind === "device") openSetUp({ request: code.request });
  else if (code.kind === "label") await showClaimLabelSheet(code.label);
  else showSnack(S.notImplemented);
  return undefined;
};
