/*
 * Edits the controller's list of WLED lights: a card for each row, a button that adds a blank one,
 * and a scan whose finds can be added. All of them change the one draft of useConfigForm, the
 * cards through its rows and the two buttons through withLight. The draft carries total along with
 * the rows, because the two together tell when the table is full.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import LightIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import ScanIcon from "~icons/material-symbols/radar-rounded";
import { Ks, KsButton, KsButtons, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgAddress } from "../fields/fields";
import { ConfigCard } from "../fields/ConfigCard";
import { slotsOf, within, type Slot } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { whyNotRead } from "../frame/configWording";
import { useConfigRpc } from "../frame/useConfigDevice";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgStr } from "../frame/values";
import { AddressLine } from "../neighbours/AddressLine";
import { FindButton } from "../neighbours/FindButton";
import { longestName, scanForLights, withLight, wledSettings } from "./wledSettings";

/**
 * The rpc serves the scan, which runs apart from the form's own reading and writing. A find counts
 * as taken if its address equals the trimmed host of a row in the draft, so a light that was typed
 * in or just picked is recognised before anything is saved.
 */
export function WledConfigPage() {
  const rpc = useConfigRpc();
  const form = useConfigForm({ of: "wled", ...wledSettings, done: S.dcSavedWled });
  return (
    <ConfigScaffold form={form} title={S.dhbWled} hint={form.load.data && S.dwlHint(form.load.data.total)}>
      {({ rows, total }) => {
        // Undefined while there is room, otherwise a text, so it serves as the note and also as
        // the flag that blocks adding. With a total of 8, seven rows leave it undefined and eight
        // set it.
        const full = rows.length < total ? undefined : S.dwlFull(total);
        return (
          <>
            {slotsOf(rows, within(form.change, "rows")).map((light) => (
              <LightCard key={light.at} light={light} />
            ))}
            {full && <KsNote text={full} />}
            <KsButtons>
              <KsButton
                look="outlined"
                icon={AddIcon}
                disabled={full !== undefined}
                onClick={() => form.change(withLight)}
              >
                {S.scAdd}
              </KsButton>
              <FindButton
                look="outlined"
                icon={ScanIcon}
                find={() => scanForLights(rpc)}
                sheet={{
                  title: S.dwlFound,
                  icon: LightIcon,
                  color: Ks.palette.warning,
                  none: S.dwlNoneFound,
                  failed: S.dwlScanFailed,
                  taken: S.dwlAdded,
                  why: whyNotRead,
                }}
                isTaken={({ where }) => rows.some((row) => cfgStr(row["host"]).trim() === where)}
                full={full}
                onPick={({ name, where }) => form.change((table) => withLight(table, name, where))}
              >
                {S.dwlScan}
              </FindButton>
            </KsButtons>
          </>
        );
      }}
    </ConfigScaffold>
  );
}

/**
 * Clearing sets name and host to empty strings and doesn't take the row out here. A light without
 * an enable value counts as on, in line with wledSettings, which saves it as 1. The name field has
 * the same limit that withLight applies to names from a scan.
 */
const LightCard = ({ light }: { light: Slot }) => (
  <ConfigCard
    of={light}
    title={`WLED ${light.number}`}
    icon={LightIcon}
    color={Ks.palette.warning}
    named={longestName}
    switched={{ otherwise: true }}
  >
    <AddressLine onClear={() => light.set({ name: "", host: "" })}>
      <CfgAddress of={light} name="host" label={S.dinAddr} placeholder="192.168.1.50" maxLength={39} />
    </AddressLine>
  </ConfigCard>
);
