import { useState } from "react";
import SirenIcon from "~icons/material-symbols/campaign-outline-rounded";
import RemoteIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton, ksSnackDone } from "@/config/themes";
import { S } from "@/generated/S";
import { SectionCard } from "@/widgets/cards/SectionCard";
import { EngineNote } from "../vehicle/EngineNote";
import { sirenFor, trackerCommands } from "../vehicle/trackerCommands";
import { useTracker } from "../vehicle/useTracker";
import { CheckRow, Picker } from "./parts";
import styles from "./security.module.css";
import type { ConfigForm } from "./useTrackerConfig";

interface Props {
  id: string;
  /** Named in a command's outcome, which may come after people have left the page. */
  name: string;
}

/** `form` is undefined while the tracker is read, and null where that failed. */
export const SirenCard = ({ id, name, form }: Props & { form: ConfigForm | null | undefined }) => {
  const [seconds, setSeconds] = useState(10);
  const tracker = useTracker();
  const sound = (seconds: number) => async () => {
    const words = { label: seconds > 0 ? S.spSound : S.aeStop, failed: S.spSirenFailed };
    if (await tracker.run({ id, name, ...sirenFor(seconds), ...words }))
      ksSnackDone(`${name}: ${words.label}`);
  };
  return (
    <SectionCard icon={SirenIcon} color={Ks.palette.warning} title={S.spSiren} hint={S.spSirenBody}>
      <div className={styles.buttons}>
        <KsButton danger icon={SirenIcon} busy={tracker.isBusy("setSiren")} onClick={sound(seconds)}>
          {S.spSound}
        </KsButton>
        <KsButton look="outlined" icon={StopIcon} onClick={sound(0)}>
          {S.aeStop}
        </KsButton>
      </div>
      <Picker
        label={S.aeFor}
        choices={[5, 10, 30, 60, 120]}
        word={S.auDurS}
        value={seconds}
        onChange={setSeconds}
      />
      {form !== null && (
        // Keeps its room from the start, so that the commands below don't move under a finger.
        <div className={styles.triggers} style={{ visibility: form ? undefined : "hidden" }}>
          <CheckRow {...form} name="siren_tamper" label={S.spTamper} />
          <CheckRow {...form} name="siren_geo" label={S.spBreach} />
        </div>
      )}
    </SectionCard>
  );
};

export const CommandsCard = ({ id, name }: Props) => {
  const tracker = useTracker();
  return (
    <SectionCard icon={RemoteIcon} color={Ks.palette.danger} title={S.flRemote} hint={S.spRemoteBody}>
      <div className={styles.buttons}>
        {Object.values(trackerCommands).map(({ icon, color, label, ...command }) => (
          <KsButton
            key={label()}
            {...(color === Ks.palette.danger ? { danger: true } : { look: "outlined" })}
            icon={icon}
            onClick={async () => {
              const words = { label: label(), failed: S.spCmdFailed(label()) };
              if (await tracker.run({ id, name, ...command, ...words }))
                ksSnackDone(`${name}: ${words.label}`);
            }}
          >
            {label()}
          </KsButton>
        ))}
      </div>
      <EngineNote id={id} name={name} />
    </SectionCard>
  );
};
