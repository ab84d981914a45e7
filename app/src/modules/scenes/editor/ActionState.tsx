/*
 * Offers the controls that fit the kind of an action. It holds no state: the values come from
 * `action`, and a change is reported as just the field that changed, which the caller has to merge
 * and pass back in.
 */
import { Ks, KsSegmented, KsSlider } from "@/config/themes";
import { S } from "@/generated/S";
import type { SceneAction } from "../SceneAction";
import styles from "./AddActionSheet.module.css";

export type State = Pick<SceneAction, "value" | "level" | "seconds">;

interface Props {
  action: SceneAction;
  onChange: (part: Partial<State>) => void;
}

/** What a channel is set to: a level, on or off, or a sound of some length. */
export const ActionState = ({ action: { kind, value, level, seconds }, onChange }: Props) => {
  // An analog output has a level only, so the on and off choice is left out.
  if (kind === "dac")
    return (
      <KsSlider
        label={S.scLevel}
        value={level}
        step={5}
        format={(percent) => `${percent}%`}
        onChange={(percent) => onChange({ level: percent })}
      />
    );
  const isSiren = kind === "siren";
  // The length shows only while the siren is set to sound. Switching to stop hides the slider but
  // leaves `seconds` as it was, so the length returns with the sound.
  return (
    <>
      <div>
        <p className={styles.label}>{S.scState}</p>
        <KsSegmented
          label={S.scState}
          options={[
            { value: true, label: isSiren ? S.scSound : S.whOn, color: Ks.palette.success },
            { value: false, label: isSiren ? S.scStop : S.whOff, color: Ks.palette.danger },
          ]}
          value={value}
          onChange={(on) => onChange({ value: on })}
        />
      </div>
      {isSiren && value && (
        <KsSlider
          label={S.scFor}
          value={seconds}
          min={1}
          max={120}
          format={S.auDurS}
          onChange={(length) => onChange({ seconds: length })}
        />
      )}
    </>
  );
};
