import { useState, type ComponentProps } from "react";
import { KsSlider } from "@/config/themes";
import { useCommanded } from "@/core/data/useCommanded";
import { round } from "@/utils/round";
import { whyNotSent } from "../zigbeeWording";

interface Props extends Pick<ComponentProps<typeof KsSlider>, "label" | "min" | "max" | "step" | "track"> {
  unit: string;
  start: number;
  thing: string;
  /** A hue of 0 is red. */
  stopsAtZero?: boolean;
  send: (value: number) => Promise<void>;
}

/** Sends once, when it is let go, and returns to the last value that the gateway took when that fails. */
export const CommandSlider = ({ unit, start, thing, stopsAtZero = false, send, ...slider }: Props) => {
  const [taken, setTaken] = useState(start);
  const [held, setHeld] = useState<number>();
  const sent = useCommanded(taken, {
    command: (value) => ({ to: thing, stops: stopsAtZero && !value, name: slider.label }),
    run: (value) => send(value).then(() => setTaken(value)),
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
