/*
 * Copies a text and swaps the icon for a check mark while the count of copies is above zero. A
 * successful copy raises the count, and the effect sets it back to zero.
 */
import { useEffect, useState } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import { showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { copyText } from "@/platform/clipboard";
import { tick } from "@/platform/haptics";
import { TileButton } from "./TileHead";

const checkedFor = 1200;

/** Copies what `text` gives at the moment of the press, and shows a check mark for a moment. */
export const AppCopyButton = ({ text, label }: { text: () => string; label: string }) => {
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (copies === 0) return;
    // A second press within the 1200 ms takes the count from 1 to 2, which clears the old timer
    // and gives the check mark its full time again. A plain flag wouldn't change then.
    const timer = setTimeout(() => setCopies(0), checkedFor);
    return () => clearTimeout(timer);
  }, [copies]);

  const copy = async () => {
    // A failed copy leaves the count alone, so no check mark appears.
    if (!(await copyText(text()))) return void showSnack(S.ksNotCopied);
    tick();
    setCopies((before) => before + 1);
  };
  return copies > 0 ? (
    <TileButton icon={CheckIcon} label={S.avCopied} data-active onClick={copy} />
  ) : (
    <TileButton icon={CopyIcon} label={label} onClick={copy} />
  );
};
