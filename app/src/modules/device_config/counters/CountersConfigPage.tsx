/*
 * Lets people rename a device's counters and set or reset their counts, with one card for each
 * counter.
 */
import { useState } from "react";
import NoneIcon from "~icons/material-symbols/exposure-plus-1-rounded";
import { Ks, KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgNumber } from "../fields/fields";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import styles from "./CountersConfigPage.module.css";
import { counterSettings } from "./counterSettings";

export function CountersConfigPage() {
  // Passed as an initializer, so the settings and the counts they remember last as long as the
  // page. Made anew at each render, they would have no counts to compare with, and saving a new
  // name would also set every counter again.
  const [settings] = useState(counterSettings);
  const form = useConfigForm({ of: "counters", ...settings });
  // Resetting differs from emptying the field: at a count of 12, an emptied field keeps 12, while
  // 0 is a change to send.
  return (
    <SlotsScaffold
      form={form}
      title={S.ctCounters}
      hint={S.dctHint}
      none={{ icon: NoneIcon, text: S.dctNone }}
    >
      {(counter) => (
        <ConfigCard
          of={counter}
          badge={`c${counter.number}`}
          color={Ks.palette.violet}
          title={S.dctCounter(counter.number)}
          named={16}
        >
          <div className={styles.count}>
            <CfgNumber of={counter} name="value" label={S.ptValue} otherwise={0} placeholder="" />
            <KsButton look="text" onClick={() => counter.set({ value: 0 })}>
              {S.reset}
            </KsButton>
          </div>
        </ConfigCard>
      )}
    </SlotsScaffold>
  );
}
