import { useState, type ComponentProps } from "react";
import { KsSlider } from "@/config/themes";

interface Props extends Omit<ComponentProps<typeof KsSlider>, "onChange" | "onCommit" | "disabled"> {
  /** Without it the slider only shows. */
  onSet: ((value: number) => Promise<unknown>) | undefined;
}

/** Sends when people let go, and stays there until that has ended. Then it shows what is reported. */
export const HeldSlider = ({ value, onSet, ...look }: Props) => {
  const [held, setHeld] = useState<number>();
  const send = async (level: number) => {
    await onSet?.(level);
    setHeld((now) => (now === level ? undefined : now));
  };
  return (
    <KsSlider
      {...look}
      value={held ?? value}
      disabled={!onSet}
      onChange={setHeld}
      onCommit={(level) => void send(level)}
    />
  );
};
