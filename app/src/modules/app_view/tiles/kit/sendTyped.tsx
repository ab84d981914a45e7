/*
 * Lets a number be typed in a prompt and sends it as a level. What was typed is parsed, then
 * limited to the levels, then handed to `appSend`; if no number comes out of the parsing, nothing
 * is sent and the result is undefined.
 */
import { numberProblem } from "@/config/themes/fields/numberProblem";
import { S } from "@/generated/S";
import { typedNumber } from "@/utils/typedNumber";
import { promptText } from "@/widgets/form/promptText";
import { appSend, type Sender } from "../../live/appFlip";
import { appUnitOf } from "../../values/units";
import { appNameOf } from "../../values/words";
import { within, type Levels } from "./levels";
import styles from "./sendTyped.module.css";

/**
 * One infinite end makes the difference infinite too, so a range that is open on either side gets
 * no hint.
 */
export const rangeHint = ({ min, max }: Levels) =>
  Number.isFinite(max - min) ? S.avRangeHint(String(min), String(max)) : undefined;

/** Asks for a number and sends it. One beyond the range goes out as the nearest end. */
export const sendTyped = async (sender: Sender, levels: Levels, now: number | undefined) => {
  const label = appNameOf(sender.widget);
  const text = await promptText({
    title: S.avTypeValue(label),
    label,
    initial: String(now ?? ""),
    confirmLabel: S.avSend,
    check: (typed) => numberProblem(typed, {}),
    field: {
      // Some number pads have no minus.
      inputMode: levels.min < 0 ? "text" : "decimal",
      dir: "ltr",
      counter: false,
      helper: rangeHint(levels),
      suffix: <bdi className={styles.unit}>{appUnitOf(sender.widget)}</bdi>,
      onFocus: ({ target }) => target.select(),
    },
  });
  const typed = typedNumber(text ?? "");
  // `isShown` is asked only after the prompt has closed, because the sender may have gone from
  // view while it was open.
  return typed !== undefined && sender.isShown() ? appSend(sender, within(levels, typed)) : undefined;
};
