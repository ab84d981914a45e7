/*
 * Edits the keyword tables of a device, one at a time. The chips offer the tables that the viewer
 * may open, and the chosen one supplies the form's section, the hint, the example and the field
 * names. Changing the table drops the current draft, so edits have to be saved before switching.
 */
import { useState } from "react";
import NoneIcon from "~icons/material-symbols/sim-card-outline-rounded";
import { KsChoiceChips, KsNote } from "@/config/themes";
import { useViewer, whoMaySetUp } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgText } from "../fields/fields";
import { slotsOf } from "../fields/Settings";
import { SlotLine, SlotLines } from "../fields/SlotLines";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { textTable } from "../frame/textTable";
import { useConfigForm } from "../frame/useConfigForm";
import { keywordTables } from "./keywordTables";

export function SimTablesConfigPage() {
  const viewer = useViewer();
  // The right can differ from the section's name: `call_control` is opened by `call`.
  const tables = keywordTables().filter(({ right }) => whoMaySetUp(right)(viewer));
  // Holds the table's `value` and not its object, because `keywordTables()` builds new objects on
  // each render. While it is undefined, or names a table that is no longer permitted, the first
  // permitted table is shown.
  const [chosen, setChosen] = useState<string>();
  // The page opens only for those who have one of the rights.
  const table = tables.find(({ value }) => value === chosen) ?? tables[0]!;
  // The form's name and its read and write functions all come from the same table, so they change
  // together when another chip is chosen.
  const form = useConfigForm({ of: table.value, ...textTable(table.value, "message") });
  const top = (
    <>
      <KsChoiceChips
        wrap
        label={S.dhbSms}
        // Disabled during a save, whose outcome shows on its own table.
        options={tables.map(({ value, label }) => ({ value, label, disabled: form.saving }))}
        value={table.value}
        onChange={(next) => {
          // Must come before the choice changes: the draft holds rows of the table shown so far,
          // and they don't belong in the next one.
          form.drop();
          setChosen(next);
        }}
      />
      <KsNote text={table.hint} />
    </>
  );
  return (
    <ConfigScaffold form={form} title={S.dhbSms} top={top} none={{ icon: NoneIcon, text: S.dstNoSlots }}>
      {(rows) => (
        <ConfigCard>
          <SlotLines>
            {slotsOf(rows, form.change).map((slot) => (
              <SlotLine key={slot.at} number={`#${slot.number}`}>
                <CfgText
                  of={slot}
                  name="message"
                  label=""
                  aria-label={`${table.label} #${slot.number}`}
                  placeholder={table.example}
                  maxLength={9}
                />
              </SlotLine>
            ))}
          </SlotLines>
        </ConfigCard>
      )}
    </ConfigScaffold>
  );
}
