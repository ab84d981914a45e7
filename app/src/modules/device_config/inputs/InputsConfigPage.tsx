/*
 * Edits the digital inputs of a device, with one card for the name, use and inversion of each. The
 * form reads the rows, `SlotsScaffold` hands them to the cards as slots, and the cards' edits go
 * back with the next save.
 */
import NoneIcon from "~icons/material-symbols/login-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgSwitch } from "../fields/fields";
import { withIds } from "../frame/ConfigRpc";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgStr } from "../frame/values";

export function InputsConfigPage() {
  const form = useConfigForm({
    of: "inputs",
    // `withIds` numbers rows that come without an id, so that each card has a number to show.
    read: async (rpc) => withIds(await rpc.getList("input", "inputs")),
    // The whole row is spread, so keys that the cards don't edit go back as well. Only `name` is
    // turned into text, even where it was missing.
    write: (rpc, rows) =>
      rpc.set(
        "input",
        rows.map((row) => ({ ...row, name: cfgStr(row["name"]) })),
      ),
  });
  return (
    <SlotsScaffold form={form} title={S.dipTitle} hint={S.dipHint} none={{ icon: NoneIcon, text: S.dipNone }}>
      {(input) => (
        <ConfigCard
          of={input}
          badge={`DI${input.number}`}
          color={Ks.palette.teal}
          title={S.dipInput(input.number)}
          named={10}
          switched={{ otherwise: true }}
        >
          <CfgSwitch of={input} name="reverse" label={S.dipInvert} />
        </ConfigCard>
      )}
    </SlotsScaffold>
  );
}
