/*
 * Shows either the send or the receive table of the custom protocol as a list of frame cards. The
 * chosen direction names the form and picks what it reads and writes. The switch above the cards
 * is disabled during a save, so the direction can't change under it.
 */
import { useState } from "react";
import NoneIcon from "~icons/material-symbols/code-rounded";
import { KsSegmented } from "@/config/themes";
import { S } from "@/generated/S";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { FrameCard } from "./FrameCard";
import { readFrames, writeFrames, type Direction } from "./frames";

export function ProtocolCustomConfigPage() {
  const [direction, setDirection] = useState<Direction>("tx");
  // The name differs per direction, which keeps the edits to one table apart from those to the
  // other.
  const form = useConfigForm({
    of: `protocol ${direction}`,
    read: (rpc) => readFrames(rpc, direction),
    write: (rpc, frames) => writeFrames(rpc, direction, frames),
    refused: S.dapSaveFailed,
  });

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
