import AddIcon from "~icons/material-symbols/add-rounded";
import RemoveIcon from "~icons/material-symbols/remove-rounded";
import { AppRoundButton } from "./AppRoundButton";
import { within, type Levels } from "./levels";

interface Props {
  direction: 1 | -1;
  levels: Levels;
  /** Undefined where nobody has reported one. */
  value: number | undefined;
  /** Undefined while nothing can be sent. */
  onSet: ((value: number) => unknown) | undefined;
  /** Asks people for the value. From one that isn't known, a plus could turn things down. */
  onAsk: () => void;
}

/** One step up or down, for as long as there is room. */
export const StepButton = ({ direction, levels, value, onSet, onAsk }: Props) => {
  const next = value === undefined ? undefined : value + direction * levels.step;
  const hasRoom = value === undefined || (direction > 0 ? value < levels.max : value > levels.min);
  return (
    <AppRoundButton
      icon={direction > 0 ? AddIcon : RemoveIcon}
      tooltip={`${direction > 0 ? "+" : "−"} ${levels.step}`}
      onTap={
        onSet && hasRoom ? () => (next === undefined ? onAsk() : onSet(within(levels, next))) : undefined
      }
    />
  );
};
