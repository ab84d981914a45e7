import { useState, type ComponentProps } from "react";
import { KsSlider } from "@/config/themes";
import { useSentValue } from "@/core/data/useSentValue";
import { round } from "@/utils/round";
import { whyNotSent } from "../zigbeeWording";

interface Props extends Pick<ComponentProps<typeof KsSlider>, "label" | "min" | "max" | "step" | "track"> {
  unit: string;
  start: number;
  send: (value: number) => Promise<void>;
}

/** Sends once, when it is let go, and returns to the last value that the gateway took when that fails. */
export const CommandSlider = ({ unit, start, send, ...slider }: Props) => {
  const [taken, setTaken] = useState(start);
  const [held, setHeld] = useState<number>();
  const sent = useSentValue({
    reported: taken,
    send: (value) => send(value).then(() => setTaken(value)),
    failed: whyNotSent,
  });
  return (
    <KsSlider
      {...slider}
      value={held ?? sent.value}
      format={(value) => `${round(value)}${unit}`}
      onChange={setHeld}
      onCommit={(value) => {
        setHeld(undefined);
        sent.set(value);
      }}
    />
  );
};
