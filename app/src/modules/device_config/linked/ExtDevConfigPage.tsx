/*
 * Edits the devices linked to this controller and adds new ones found among the user's other
 * devices. The draft is a `LinkedTable`, and both the cards and the picker change its `rows`
 * through `changeRows`. A picked device becomes a row under a free number and reaches the
 * controller only when the form is saved.
 */
import BoardIcon from "~icons/material-symbols/developer-board-outline-rounded";
import LinkIcon from "~icons/material-symbols/link-rounded";
import { Ks, KsButtons, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { slotsOf, within } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useDeviceId } from "../frame/useConfigDevice";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgStr } from "../frame/values";
import { FindButton } from "../neighbours/FindButton";
import { freeSlot } from "../neighbours/freeSlot";
import { findLinkable, type Linkable } from "./findLinkable";
import { LinkedCard } from "./LinkedCard";
import { linkedRow, linkedSettings, slotCount } from "./linkedSettings";

export function ExtDevConfigPage() {
  const services = useServices();
  const id = useDeviceId();
  const form = useConfigForm({ of: "linked", ...linkedSettings, done: S.dcSavedLan });
  const changeRows = within(form.change, "rows");
  // Undefined when all `slotCount` numbers are taken. `link` then does nothing, and the button
  // gets its "full" text from the same value.
  const free = freeSlot(form.load.data?.rows ?? [], slotCount);

  const link = (device: Linkable) => {
    if (free === undefined) return;
    // The row goes to the end of the list, and its id says which slot it fills. If 1 and 3 are
    // taken, the new row has id 2 but stands last.
    changeRows((rows) => [...rows, linkedRow(free, device)]);
    showSnack(S.dexLinked(device.name, free));
  };
  // The hidden slots are filtered out after `slotsOf`, not before, so that each slot is still made
  // from its place in the complete list. `isTaken` compares trimmed addresses from the draft, so a
  // device whose address was just typed in by hand counts as linked too.
  return (
    <ConfigScaffold form={form} title={S.dhbLinked} hint={S.dexHint}>
      {({ rows, hidden }) => (
        <>
          {slotsOf(rows, changeRows)
            .filter(({ number }) => !hidden.includes(number))
            .map((slot) => (
              <LinkedCard key={slot.at} slot={slot} />
            ))}
          <KsButtons>
            <FindButton
              look="outlined"
              icon={LinkIcon}
              find={(signal) => findLinkable(services, id, signal)}
              sheet={{
                title: S.dexPick,
                icon: BoardIcon,
                color: Ks.palette.accent,
                none: S.dexNoneReady,
                failed: S.igDevicesFailed,
                taken: S.dexLinkedTag,
              }}
              isTaken={({ ip }) => rows.some((row) => cfgStr(row["ip"]).trim() === ip)}
              full={free === undefined ? S.dexFull(slotCount) : undefined}
              onPick={link}
            >
              {S.dexLink}
            </FindButton>
          </KsButtons>
        </>
      )}
    </ConfigScaffold>
  );
}
