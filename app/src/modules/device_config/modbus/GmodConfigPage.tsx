import NoneIcon from "~icons/material-symbols/table-chart-outline";
import { S } from "@/generated/S";
import { slotsOf } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { modbusSettings } from "./modbusSettings";
import { PolledValueCard } from "./PolledValueCard";

export function GmodConfigPage() {
  const form = useConfigForm({ of: "modbus", ...modbusSettings, done: S.dcSavedPolling });
  return (
    <ConfigScaffold
      form={form}
      title={S.dhbModbus}
      hint={S.dgmHint}
      none={{ icon: NoneIcon, text: S.dgmNone }}
    >
      {(rows) => slotsOf(rows, form.change).map((row) => <PolledValueCard key={row.at} row={row} />)}
    </ConfigScaffold>
  );
}
