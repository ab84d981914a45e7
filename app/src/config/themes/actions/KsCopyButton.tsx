import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import { S } from "@/generated/S";
import { copyText } from "@/platform/clipboard";
import { ksSnackDone, showSnack } from "../overlay/overlay";
import { KsIconButton } from "./KsIconButton";

/** Copies, and tells people whether that worked. For a row or a menu entry; true when it did. */
export async function ksCopy(text: string, done: string = S.copiedToClipboard): Promise<boolean> {
  const copied = await copyText(text);
  if (copied) ksSnackDone(done);
  else showSnack(S.ksNotCopied);
  return copied;
}

interface Props {
  text: string;
  /** "Copy" unless given. */
  label?: string | undefined;
  /** In place of "Copied to clipboard". */
  done?: string | undefined;
}

export const KsCopyButton = ({ text, label = S.copy, done }: Props) => (
  <KsIconButton icon={CopyIcon} size={18} label={label} onClick={() => void ksCopy(text, done)} />
);
