import AddIcon from "~icons/material-symbols/add-rounded";
import RemoveIcon from "~icons/material-symbols/remove-rounded";
import { AppRoundButton } from "./AppRoundButton";
import { within, type Levels } from "./levels";

interface Props {
  direction: 1 | -1;
  levels: Levels;
  /** From what isn't known there are no steps. */
  value: number | undefined;
  /** Undefined while nothing can be sent. */
  onSet: ((value: number) => unknown) | undefined;
}

/** One step up or down, for as long as there is room. */
export const StepButton = ({ direction, levels, value = NaN, onSet }: Props) => {
  const hasRoom = direction > 0 ? value < levels.max : value > levels.min;
  return (
    <AppRoundButton
      icon={direction > 0 ? AddIcon : RemoveIcon}
      tooltip={`${direction > 0 ? "+" : "−"} ${levels.step}`}
      onTap={onSet && hasRoom ? () => onSet(within(levels, value + direction * levels.step)) : undefined}
    />
  );
};
