/*
 * Edits the `delay_time` of an output. Typing and the two step buttons all end in `set`, which
 * limits the time before it reaches the output. The text being typed is held apart from the stored
 * number until the field loses focus.
 */
import { useState } from "react";
import MoreIcon from "~icons/material-symbols/add-rounded";
import LessIcon from "~icons/material-symbols/remove-rounded";
import { KsIconButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { typedNumber } from "@/utils/typedNumber";
import type { Settings } from "../fields/Settings";
import { cfgInt } from "../frame/values";
import styles from "./DelayField.module.css";
import { withinDelays } from "./outputSettings";

/**
 * In tenths, so a stored 25 reads as 2.5 s, and one step up makes it 35.
 */
const oneSecond = 10;

/** A time in tenths of a second, typed or stepped by whole seconds. An emptied field keeps the last time. */
export function DelayField({ output, label }: { output: Settings; label: string }) {
  const tenths = cfgInt(output.values["delay_time"]);
  // Undefined when nobody is typing, and the field then shows the stored time. After typing 70000
  // the output holds 65535, which appears on leaving the field.
  const [typed, setTyped] = useState<string>();
  const set = (time: number) => output.set({ delay_time: withinDelays(time) });
  return (
    <div className={styles.delay}>
      <KsTextField
        label={label}
        helper={tenths > 0 ? `= ${tenths / oneSecond} s` : "×100 ms"}
        inputMode="numeric"
        autoComplete="off"
        value={typed ?? String(tenths)}
        onChange={(text) => {
          // Drops signs and points but keeps the digits of any script, so "1.5" becomes "15".
          const digits = text.replaceAll(/\P{Nd}/gu, "");
          setTyped(digits);
          set(typedNumber(digits) ?? tenths);
        }}
        onBlur={() => setTyped(undefined)}
        prefix={
          <KsIconButton
            icon={LessIcon}
            label={S.a11yDecrease}
            size={20}
            onClick={() => set(tenths - oneSecond)}
          />
        }
        suffix={
          <KsIconButton
            icon={MoreIcon}
            label={S.a11yIncrease}
            size={20}
            onClick={() => set(tenths + oneSecond)}
          />
        }
      />
    </div>
  );
}
