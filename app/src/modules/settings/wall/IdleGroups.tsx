/*
 * Sets what a wall display does when left alone: the screensaver with its look, and the return to
 * the home page. Values are read from `config`, and each choice goes out through `change` as just
 * the member concerned. Only the slider keeps a state of its own. The switches get no more than
 * the name of a member, and don't use `change`.
 */
import { useState } from "react";
import { KsChoiceChips, KsGroup, KsNote, KsSelect, KsSlider } from "@/config/themes";
import { S } from "@/generated/S";
import { saverStyles, type KioskConfig } from "@/utils/services/kiosk/KioskConfig";
import styles from "../settings.module.css";
import { WallSwitch } from "./WallSwitch";

export interface WallSettings {
  config: KioskConfig;
  change: (members: Partial<KioskConfig>) => void;
}

/** The usual times, and the stored one if it is another. */
const waits = (stored: number) =>
  [...new Set([0, 1, 2, 3, 5, 10, 15, 30, stored])]
    .toSorted((a, b) => a - b)
    .map((minutes) => ({ value: minutes, label: minutes === 0 ? S.wdNever : S.auDurM(minutes) }));

/** What a display does when nobody touches it. */
export function IdleGroups({ config, change }: WallSettings) {
  // The chips come from `saverStyles` and follow its order, so a style added there needs a name
  // here.
  const styleNames = { aurora: S.wdAurora, starfield: S.wdStarfield, minimal: S.wdMinimal, black: S.wdBlack };
  // The slider's position in percent, undefined until it is first moved. Moving it changes only
  // this state, and `onCommit` then hands on a fraction, so that 40 becomes 0.4 once and not at
  // every step. It stays set afterwards, so the slider doesn't jump back while `config` catches
  // up. The stored level is rounded, since 0.55 * 100 isn't exactly 55 in floating point.
  const [dragged, setDragged] = useState<number>();
  // Both selects get their options from `waits`, which includes the stored value, or the select
  // would have no option for it. With 7 stored, the list runs 0, 1, 2, 3, 5, 7, 10, 15, 30; with 5
  // stored, the set drops the duplicate.
  return (
    <>
      <KsGroup title={S.wdSaver}>
        <div className={styles.fields}>
          <KsSelect
            label={S.wdSaver}
            helper={S.wdSaverBody}
            options={waits(config.screensaverMinutes)}
            value={config.screensaverMinutes}
            onChange={(screensaverMinutes) => change({ screensaverMinutes })}
          />
          <KsChoiceChips
            wrap
            label={S.wdStyle}
            options={saverStyles.map((style) => ({ value: style, label: styleNames[style] }))}
            value={config.saverStyle}
            onChange={(saverStyle) => change({ saverStyle })}
          />
          <KsSlider
            label={S.wdBrightness}
            // By day, the screensaver is never dimmer than this.
            min={35}
            step={5}
            format={(percent) => `${percent} %`}
            value={dragged ?? Math.round(config.dimLevel * 100)}
            onChange={setDragged}
            onCommit={(percent) => change({ dimLevel: percent / 100 })}
          />
        </div>
        <WallSwitch of="clock24h" title={S.wd24h} />
        <WallSwitch of="saverShowDate" title={S.wdShowDate} />
        <WallSwitch of="saverShowSeconds" title={S.wdShowSeconds} />
      </KsGroup>
      <KsGroup title={S.wdReturnHome}>
        <div className={styles.fields}>
          <KsSelect
            label={S.wdReturnHome}
            helper={S.wdReturnHomeBody}
            options={waits(config.autoReturnMinutes)}
            value={config.autoReturnMinutes}
            onChange={(autoReturnMinutes) => change({ autoReturnMinutes })}
          />
        </div>
      </KsGroup>
      <KsNote text={S.wdIdleNote} />
    </>
  );
}
