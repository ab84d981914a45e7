import { useState } from "react";
import NoneIcon from "~icons/material-symbols/code-rounded";
import { KsSegmented } from "@/config/themes";
import { S } from "@/generated/S";
import { slotsOf } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { FrameCard } from "./FrameCard";
import { readFrames, writeFrames, type Direction } from "./frames";

export function ProtocolCustomConfigPage() {
  const [direction, setDirection] = useState<Direction>("tx");
  const form = useConfigForm({
    of: `protocol ${direction}`,
    read: (rpc) => readFrames(rpc, direction),
    write: (rpc, frames) => writeFrames(rpc, direction, frames),
    refused: S.dapSaveFailed,
  });

  return (
    <ConfigScaffold
      form={form}
      title={S.dhbCustom}
      hint={direction === "tx" ? S.dapTxHint : S.dapRxHint}
      none={{ icon: NoneIcon, text: S.dapNoSlotsOnline }}
      top={
        <KsSegmented<Direction>
          label={S.mtpDirection}
          options={[
            { value: "tx", label: S.dapTx },
            { value: "rx", label: S.dapRx },
          ]}
          value={direction}
          onChange={setDirection}
          disabled={form.saving}
        />
      }
    >
      {(rows) => slotsOf(rows, form.change).map((frame) => <FrameCard key={frame.at} frame={frame} />)}
    </ConfigScaffold>
  );
}
