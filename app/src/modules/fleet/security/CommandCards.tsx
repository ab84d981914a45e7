import { useState } from "react";
import SirenIcon from "~icons/material-symbols/campaign-outline-rounded";
import RemoteIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton, ksSnackDone, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { FleetRepository } from "../data/FleetRepository";
import { trackerCommands, type TrackerCommand } from "../vehicle/trackerCommands";
import { Card, CheckRow, Picker } from "./parts";
import styles from "./security.module.css";
import type { ConfigForm } from "./useTrackerConfig";

interface Props {
  deviceId: string;
  /** People may have left the page, and this vehicle, when they are told what became of a command. */
  name: string;
}

export const SirenCard = ({ deviceId, name, form }: Props & { form: ConfigForm | undefined }) => {
  const { client } = useServices();
  const [seconds, setSeconds] = useState(10);
  const siren = useAction({
    run: (on: boolean) => FleetRepository.setSiren(client, deviceId, on, seconds),
    failed: (error) => whyNotSwitched(error, name, S.spSirenFailed),
  });
  return (
    <Card icon={SirenIcon} color={Ks.palette.warning} title={S.spSiren}>
      <p>{S.spSirenBody}</p>
      <div className={styles.buttons}>
        <KsButton danger icon={SirenIcon} busy={siren.isBusy()} onClick={() => void siren.run(true)}>
          {S.spSound}
        </KsButton>
        <KsButton
          look="outlined"
          icon={StopIcon}
          disabled={siren.isBusy()}
          onClick={() => void siren.run(false)}
        >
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
      {form && (
        <div className={styles.triggers}>
          <CheckRow {...form} name="siren_tamper" label={S.spTamper} />
          <CheckRow {...form} name="siren_geo" label={S.spBreach} />
        </div>
      )}
    </Card>
  );
};

export const CommandsCard = ({ deviceId, name }: Props) => {
  const { client } = useServices();
  const send = useAction({
    async run({ method, params, label }: TrackerCommand) {
      showSnack(`${label()}…`);
      await FleetRepository.runCommand(client, deviceId, method, params);
      ksSnackDone(label());
    },
    idOf: ({ label }) => label(),
    failed: (error, { label }) => whyNotSwitched(error, name, S.spCmdFailed(label())),
  });
  return (
    <Card icon={RemoteIcon} color={Ks.palette.danger} title={S.flRemote}>
      <p>{S.spRemoteBody}</p>
      <div className={styles.buttons}>
        {Object.values(trackerCommands).map((command) => (
          <KsButton
            key={command.label()}
            {...(command === trackerCommands.immobilise ? { danger: true } : { look: "outlined" })}
            icon={command.icon}
            busy={send.isBusy(command.label())}
            onClick={() => void send.run(command)}
          >
            {command.label()}
          </KsButton>
        ))}
      </div>
    </Card>
  );
};
