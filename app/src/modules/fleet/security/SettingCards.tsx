import PowerIcon from "~icons/material-symbols/battery-android-bolt-outline";
import VibrationIcon from "~icons/material-symbols/vibration-outline-rounded";
import { Ks, KsSlider, KsSwitchTile } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import { SectionCard } from "@/widgets/cards/SectionCard";
import { CheckRow, Picker } from "./parts";
import type { ConfigForm } from "./useTrackerConfig";

export const PowerCard = (form: ConfigForm) => {
  const { config, change } = form;
  return (
    <SectionCard icon={PowerIcon} color={Ks.palette.success} title={S.spPowerSave}>
      <KsSwitchTile
        title={S.spSleepParked}
        subtitle={S.spSleepBody}
        contentPadding={0}
        value={config.intelligent === 1}
        onChanged={(on) => change("intelligent", Number(on))}
      />
      {config.intelligent === 1 && (
        <>
          <Picker
            label={S.spSleepLabel}
            choices={[5, 10, 15, 30, 60]}
            word={S.auDurM}
            value={config.idle_min}
            onChange={(minutes) => change("idle_min", minutes)}
          />
          <CheckRow {...form} name="wake_vib" label={S.spWakeMotion} />
        </>
      )}
    </SectionCard>
  );
};

/** The lower the threshold, the more the tracker feels. */
const sensitivityText = (level: number) =>
  `${level <= 3 ? S.spHigh : level <= 7 ? S.spMedium : S.spLow} · ${level}`;

export const AntiTheftCard = (form: ConfigForm) => {
  const { config, change } = form;
  return (
    <SectionCard icon={VibrationIcon} color={Ks.palette.violet} title={S.spAntiTheft}>
      <KsSwitchTile
        title={S.spVibration}
        subtitle={S.spVibrationBody}
        contentPadding={0}
        value={config.tamper === 1}
        onChanged={(on) => change("tamper", Number(on))}
      />
      {config.tamper === 1 && (
        <>
          <KsSlider
            label={S.spSensitivity}
            min={1}
            max={10}
            step={1}
            format={sensitivityText}
            value={clamp(config.sensitivity, 1, 10)}
            onChange={(level) => change("sensitivity", level)}
          />
          <CheckRow {...form} name="tamper_sms" label={S.spSmsTamper} />
          {config.tamper_sms === 1 && (
            <Picker
              label={S.spSmsLabel}
              choices={[1, 2, 3, 4, 5, 6]}
              word={String}
              value={clamp(config.sms_num, 1, 6)}
              onChange={(number) => change("sms_num", number)}
            />
          )}
        </>
      )}
    </SectionCard>
  );
};
