import NoneIcon from "~icons/material-symbols/login-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgSwitch } from "../fields/fields";
import { slotsOf } from "../fields/Settings";
import { withIds } from "../frame/ConfigRpc";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgStr } from "../frame/values";

export function InputsConfigPage() {
  const form = useConfigForm({
    of: "inputs",
    read: async (rpc) => withIds(await rpc.getList("input", "inputs")),
    write: (rpc, rows) =>
      rpc.set(
        "input",
        rows.map((row) => ({ ...row, name: cfgStr(row["name"]) })),
      ),
  });
  return (
    <ConfigScaffold
      form={form}
      title={S.dipTitle}
      hint={S.dipHint}
      none={{ icon: NoneIcon, text: S.dipNone }}
    >
      {(rows) =>
        slotsOf(rows, form.change).map((input) => (
          <ConfigCard
            key={input.at}
            of={input}
            badge={`DI${input.number}`}
            color={Ks.palette.teal}
            title={S.dipInput(input.number)}
            named={10}
            switched={{ otherwise: true }}
          >
            <CfgSwitch of={input} name="reverse" label={S.dipInvert} />
          </ConfigCard>
        ))
      }
    </ConfigScaffold>
  );
}
