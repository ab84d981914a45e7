/*
 * Shows one card per polled Modbus value in a form that modbusSettings reads and saves. Defaults
 * are filled in at saving, so a card can receive a row whose numbers are still missing.
 */
import NoneIcon from "~icons/material-symbols/table-chart-outline";
import { S } from "@/generated/S";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { modbusSettings } from "./modbusSettings";
import { PolledValueCard } from "./PolledValueCard";

export function GmodConfigPage() {
  const form = useConfigForm({ of: "modbus", ...modbusSettings, done: S.dcSavedPolling });
  return (
    <SlotsScaffold
      form={form}
      title={S.dhbModbus}
      hint={S.dgmHint}
      none={{ icon: NoneIcon, text: S.dgmNone }}
    >
      {(row) => <PolledValueCard row={row} />}
    </SlotsScaffold>
  );
}
