import AddIcon from "~icons/material-symbols/add-rounded";
import RemoveIcon from "~icons/material-symbols/remove-rounded";
import { AppRoundButton } from "./AppRoundButton";
import type { Levels } from "./levels";

interface Props {
  direction: 1 | -1;
  levels: Levels;
  /** Undefined until the device has told it. */
  value: number | undefined;
  /** Undefined while nothing can be sent. */
  onStep: ((steps: number) => unknown) | undefined;
}

/** One step up or down, for as long as there is room. */
export const StepButton = ({ direction, levels, value, onStep }: Props) => {
  const isAtEnd = direction > 0 ? value! >= levels.max : value! <= levels.min;
  return (
    <AppRoundButton
      icon={direction > 0 ? AddIcon : RemoveIcon}
      tooltip={`${direction > 0 ? "+" : "−"} ${levels.step}`}
      onTap={onStep && !isAtEnd ? () => onStep(direction) : undefined}
    />
  );
};
