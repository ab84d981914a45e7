/*
 * Lets people choose one action of a device and writes it to the next tag held to the phone. The
 * radio list keeps the position of the choice, the save bar passes that choice to `useWriting`,
 * and this drives the shared NfcService. During the wait the button is inactive and the other
 * choices are disabled, so the marked one is the one being written.
 */
import { useEffect, useRef, useState } from "react";
import { useParams } from "react-router";
import NfcIcon from "~icons/material-symbols/nfc-rounded";
import { KsCard, KsEmptyState, KsNote, KsRadio } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { DeviceRow } from "@/modules/device/DeviceApi";
import { useDeviceRow } from "@/modules/device/deviceQueries";
import { SaveBar } from "@/widgets/form/FormBar";
import { KsPage } from "@/widgets/page/KsPage";
import { KestrinNfcAction } from "./KestrinNfcAction";
import { loadNfcChoices, type NfcChoice } from "./nfcChoices";
import { NfcService } from "./NfcService";
import styles from "./NfcWritePage.module.css";
import { showWriteResult } from "./showWriteResult";

/** Puts one action of a device on a tag. */
export const NfcWritePage = () => {
  const { id = "" } = useParams();
  const device = useDeviceRow(id).data;
  const name = device ? DeviceRow.title(device) : "";
  const choices = useLoad({
    key: ["device", id, "nfc"],
    once: true,
    load: (services) => loadNfcChoices(services, id),
  });
  // A position in the loaded list, not a step, so it is only valid for that list. The first choice
  // is preselected.
  const [place, setPlace] = useState(0);
  // Undefined while the list loads or if it is empty; the save bar is then left out.
  const chosen = choices.data?.[place];
  const { isWriting, write } = useWriting(id, name);
  return (
    <>
      <KsPage
        wide
        title={S.capNfc}
        subtitle={name}
        load={choices}
        empty={<KsEmptyState icon={NfcIcon} title={S.nfwNoActions} />}
      >
        {(all) => (
          <>
            <KsNote icon={NfcIcon} text={S.nfwChoose} />
            <KsCard padding={0} className={styles.choices}>
              <KsRadio
                label={S.capNfcSub}
                hideLabel
                options={all.map(({ label }, value) => ({
                  value,
                  label,
                  disabled: isWriting && value !== place,
                }))}
                value={place}
                onChange={setPlace}
              />
            </KsCard>
          </>
        )}
      </KsPage>
      {chosen && (
        <SaveBar
          icon={NfcIcon}
          label={isWriting ? S.nfwHoldToPhone : S.nfwWrite}
          onPressed={isWriting ? undefined : () => void write(chosen)}
        />
      )}
    </>
  );
};

const useWriting = (deviceId: string, name: string) => {
  const nfc = NfcService.instance(useServices());
  const [isWriting, setWriting] = useState(false);
  // Changes at once, unlike `isWriting`, which waits for the next render. So it stops a quick
  // second press, and the cleanup below sees the current value.
  const waits = useRef(false);
  // Cancels writing when the page is left.
  useEffect(
    () => () => {
      // Only while this page waits: `disableBackground` ends whichever session is running, and
      // leaving without writing must not stop the background reading.
      if (waits.current) nfc.disableBackground();
      waits.current = false;
    },
    [nfc],
  );

  const write = async ({ step, label }: NfcChoice) => {
    if (waits.current) return;
    waits.current = true;
    setWriting(true);
    // Failures to start or write come back as a message instead of an exception, so the resets
    // below run after them too.
    const problem = await nfc.writeTag(KestrinNfcAction.of(deviceId, name, step, label));
    // The page was left, and the cancelled write resolves to a failure message that nobody should
    // see.
    if (!waits.current) return;
    waits.current = false;
    setWriting(false);
    // Shown after the resets, so the button works again while people read the result. `name` is
    // empty until the device is loaded.
    await showWriteResult(problem, S.nfwWillRun(label, name || S.ctDevice));
  };
  return { isWriting, write };
};
