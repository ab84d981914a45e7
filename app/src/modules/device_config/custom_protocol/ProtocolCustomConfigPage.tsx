import { useState } from "react";
import NoneIcon from "~icons/material-symbols/code-rounded";
import { KsSegmented } from "@/config/themes";
import { S } from "@/generated/S";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { FrameCard } from "./FrameCard";
import { readFrames, writeFrames, type Direction } from "./frames";

const useFrames = (direction: Direction) =>
  useConfigForm({
    of: `protocol ${direction}`,
    read: (rpc) => readFrames(rpc, direction),
    write: (rpc, frames) => writeFrames(rpc, direction, frames),
    refused: S.dapSaveFailed,
  });

export function ProtocolCustomConfigPage() {
  const [direction, setDirection] = useState<Direction>("tx");
  // What is typed for one direction stays while people look at the other.
  const forms = { tx: useFrames("tx"), rx: useFrames("rx") };
  const form = forms[direction];

  return (
    <SlotsScaffold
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
      {(frame) => <FrameCard frame={frame} />}
    </SlotsScaffold>
  );
}
