/*
 * Lets someone write a command by hand and send it to one device. The page loads some devices and
 * preselects the first; the console keeps the command in a form and the last outcome in state. A
 * send clears the old outcome, waits for the new one, shows it under the button and saves the form
 * if it went well.
 */
import { useState } from "react";
import DoneIcon from "~icons/material-symbols/check-circle-outline-rounded";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import SendIcon from "~icons/material-symbols/send-rounded";
import {
  Ks,
  KsCard,
  KsGradientButton,
  KsNote,
  KsSlider,
  KsSwitchTile,
  KsTextField,
  showSnack,
} from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useDevice } from "@/core/data/useDevicesById";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { thing } from "@/utils/services/device/thing";
import { useForm } from "@/widgets/form/useForm";
import { useIsOld } from "@/core/data/pageAge";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { reveal } from "@/widgets/page/reveal";
import { DeviceField } from "@/widgets/pick/DeviceField";
import styles from "./SchedulerPage.module.css";
import { newCommand, sendCommand, type Command, type Outcome } from "./sendCommand";

/** Sends any command to one device, at once or when it is online again. */
export const SchedulerPage = () => (
  <KsPage title={S.schTitle} load={useSomeDevices()} failedTitle={S.dvLoadFailed}>
    {({ devices }) => <Console first={devices[0]} />}
  </KsPage>
);

/**
 * Keeps the device in the draft beside the command, so one form holds all that a send needs.
 * Undefined when there was no device to preselect.
 */
interface Typed extends Command {
  readonly deviceId: string | undefined;
}

/**
 * The first device may be missing, if the loaded list is empty; the button then stays without a
 * handler until one is chosen.
 */
const Console = ({ first }: { first: DeviceLite | undefined }) => {
  // On an old page the online or offline hint is left out, as it may no longer be true.
  const isOld = useIsOld();
  // Decides only whether the button gets a handler; the fields can be filled in either way.
  const mayControl = whoMayControl(useViewer());
  const form = useForm<Typed>({
    about: ["command by hand"],
    blank: { ...newCommand, deviceId: first?.id },
    // It was sent already, and stays in the form for another time.
    save: async () => undefined,
    // People look at the device in between.
    leaving: "keeps",
  });
  const command = form.draft;
  // Undefined before the first send and again while one is under way, which takes the note off the
  // page.
  const [outcome, setOutcome] = useState<Outcome>();
  const found = useDevice(command.deviceId).data;
  // The preselected device fills in while its own query has no data, but only as long as it is
  // still the chosen one. If A came first and B is picked, A's name must not stand for B, so the
  // device is undefined until B is found.
  const device = found ?? (command.deviceId === first?.id ? first : undefined);
  const { twoWay, persistent, expiryMin } = command;

  const send = useAction({
    async run(id: string, { client, commands }) {
      // Otherwise the last answer would stand there during the new send and could be taken for its
      // result.
      setOutcome(undefined);
      // The command is the draft as it was at the render whose button was pressed, so edits made
      // during the send don't alter it.
      const outcome = await commands.follow(thing(id), sendCommand(client, id, command));
      setOutcome(outcome);
      // Runs only after a success. Since a failure comes back as an outcome and not as an error,
      // it has to be asked for here.
      if (!outcome.failed) await form.save();
      // Becomes the text that the closing sentence puts after the device's name.
      return outcome.text;
    },
    // Also used for a failed outcome, because the run itself still resolved.
    done: (text) => `${device?.name}: ${text}`,
    // The open page already shows the outcome.
    tell(_, sentence, isOpen) {
      // Away from the page the note can't be seen, so a snack tells the outcome there.
      if (!isOpen) showSnack(sentence);
    },
    failed: S.cmFailed,
  });

  // The expiry slider appears only for a persistent command and moves in steps of 5 from 5 to 240
  // minutes. Switching persistence off changes that flag alone, so the minutes chosen before are
  // back when it is switched on again. The send uses the id of the device that was found, not the
  // one in the draft, so nothing can be sent while the chosen device is still unknown.
  return (
    <>
      <KsCard gap={16} className={styles.fields}>
        <DeviceField
          placeholder={S.scChooseDevice}
          helper={device && !isOld ? (device.active ? S.ddpOnline : S.ddpOffline) : undefined}
          value={command.deviceId}
          name={device?.name}
          onChange={({ id }) => form.change({ deviceId: id })}
        />
        <KsTextField exact label={S.schMethod} placeholder={S.schMethodHint} {...form.field("method")} />
        <KsTextField exact multiline label={S.schParams} {...form.field("params")} />
        <div>
          <KsSwitchTile
            title={S.schTwoWay}
            contentPadding={0}
            value={twoWay}
            onChanged={(twoWay) => form.change({ twoWay })}
          />
          <KsSwitchTile
            title={S.schPersistent}
            subtitle={persistent ? S.schExpires(S.auDurM(expiryMin)) : undefined}
            contentPadding={0}
            value={persistent}
            onChanged={(persistent) => form.change({ persistent })}
          />
          {persistent && (
            <KsSlider
              label={S.ovrFor}
              min={5}
              max={240}
              step={5}
              format={S.auDurM}
              value={expiryMin}
              onChange={(expiryMin) => form.change({ expiryMin })}
            />
          )}
        </div>
      </KsCard>
      <KsGradientButton
        icon={SendIcon}
        label={S.schSend}
        busy={send.isBusy()}
        onPressed={device && mayControl ? () => void send.run(device.id) : undefined}
      />
      <NeedsControl />
      <div aria-live="polite">
        {outcome && (
          <div ref={reveal} className={styles.outcome}>
            <KsNote
              boxed
              icon={outcome.failed ? ErrorIcon : DoneIcon}
              color={outcome.failed ? Ks.palette.danger : Ks.palette.success}
              text={outcome.text}
            />
          </div>
        )}
      </div>
    </>
  );
};
