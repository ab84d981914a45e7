import { useState } from "react";
import NoneIcon from "~icons/material-symbols/code-rounded";
import { KsSegmented } from "@/config/themes";
import { S } from "@/generated/S";
import { slotsOf } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { FrameCard } from "./FrameCard";
import { editsBetween, readFrames, withEdits, writeFrames, type Direction, type FrameEdits } from "./frames";

export function ProtocolCustomConfigPage() {
  const [direction, setDirection] = useState<Direction>("tx");
  const [left, setLeft] = useState<Record<Direction, FrameEdits>>({ tx: new Map(), rx: new Map() });
  const form = useConfigForm({
    of: direction,
    read: (rpc) => readFrames(rpc, direction),
    resume: (frames) => withEdits(left[direction], frames),
    othersUnsaved: left[direction === "tx" ? "rx" : "tx"].size > 0,
    write: (rpc, frames) => writeFrames(rpc, direction, frames),
    refused: S.dapSaveFailed,
  });
  const turn = (to: Direction) => {
    // A table that couldn't be read still has the edits that it had before.
    if (form.before && form.load.data)
      setLeft({ ...left, [direction]: editsBetween(form.before, form.load.data) });
    setDirection(to);
  };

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
          onChange={turn}
          disabled={form.saving}
        />
      }
    >
      {(rows) => slotsOf(rows, form.change).map((frame) => <FrameCard key={frame.at} frame={frame} />)}
    </ConfigScaffold>
  );
}
