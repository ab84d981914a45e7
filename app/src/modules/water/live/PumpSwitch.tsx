/*
 * Shows and switches a single pump output. The hook joins the device's capabilities with the state
 * of the output, and the chip turns that into a text, a colour and a tap that asks for the
 * opposite state.
 */
import { Ks, KsChip, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { useOutput } from "@/modules/device/useOutput";
import { saidLast } from "@/utils/known";
import { useKnownText } from "@/widgets/useKnownText";
import type { Pump } from "../sensors/Sensor";

/** The state is unknown until both the device's numbering of its outputs and this output's state are known. */
export const usePump = (pump: Pump, name: string, failed = S.wtPumpFailed) => {
  // Until these arrive, the standard capabilities stand in, as `useOutput` needs some. What it
  // then reports could belong to another output, so the result is overridden with unknown.
  const { data: capabilities } = useCapabilities(pump.deviceId);
  const { known, state, change } = useOutput(
    {
      deviceId: pump.deviceId,
      capabilities: capabilities ?? DeviceCapabilities.standard,
      channel: pump.output,
    },
    { online: true, name, failed, refusedBy: "pump", timeout: 8000 },
  );
  return { known: capabilities === undefined ? ({ is: "unknown" } as const) : known, state, change };
};

interface Props {
  pump: Pump;
  /** The pump's name in messages. */
  name: string;
  on?: string;
  off?: string;
  failed?: string;
  icon?: Icon | undefined;
}

export const PumpSwitch = ({ pump, name, icon, failed, ...words }: Props) => {
  const { known, state, change } = usePump(pump, name, failed);
  const text = useKnownText(known, (on) => (on ? (words.on ?? S.wtPumpOn) : (words.off ?? S.wtPumpOff)));
  // The last stated value is enough to show the chip; the success colour is kept for a live one.
  // With no value there is nothing to invert on a tap, so nothing is shown.
  const on = saidLast(known);
  if (on === undefined) return null;
  return (
    <KsChip
      icon={icon}
      check={false}
      color={known.is === "live" ? Ks.palette.success : "var(--ks-text-lo)"}
      selected={on}
      disabled={!change}
      onTap={() => change?.(!on)}
    >
      {state === "asked" ? S.appUpChecking : text}
    </KsChip>
  );
};
