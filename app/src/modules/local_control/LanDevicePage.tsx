/*
 * Shows one device's channels and readings, and sends commands to it over the local network.
 * useLanDevice supplies the endpoint, the last state and whether the device is lost; the same
 * object goes to the rows of channelRows, which run their commands through it. Sections without
 * channels vanish. The firmware group is added only for users who may control devices.
 */
import { useParams } from "react-router";
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import WifiOffIcon from "~icons/material-symbols/wifi-off-rounded";
import { Ks, KsButton, KsGroup, KsNote, KsRow, KsSkeletonList, KsValueRow } from "@/config/themes";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { LanEndpoint } from "@/modules/device/lan/LanEndpoint";
import type { LanReading } from "@/modules/device/lan/LanState";
import { openLocalUpdate } from "@/modules/firmware/local/openLocalUpdate";
import { dateText, numberText } from "@/utils/format";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { InputRow, LevelRow, LightRow, SceneRow, Section, SwitchRow } from "./channelRows";
import { useLanDevice } from "./useLanDevice";

// Wide spaces, which HTML doesn't collapse.
const readingText = ({ values }: LanReading) =>
  values.map(({ value, unit }) => `${numberText(value)}\u00A0${unit}`.trim()).join("\u2003");

/** One device, controlled without the cloud. */
export const LanDevicePage = () => {
  // The route parameter is typed as optional, so an empty id stands in for a missing one and the
  // hook below can be called without a condition.
  const { id = "" } = useParams();
  const device = useLanDevice(id);
  // Being lost and having a state are independent. Without a state, a lost device gives the
  // failure message with a retry, and one not yet lost gives the skeleton. With a state, the last
  // values stay on screen and a lost device only adds a note above them.
  const { endpoint, isLost } = device;
  // Governs the firmware group alone; the channel rows don't look at it. That group also needs the
  // endpoint, because the update gets its addresses from there.
  const mayUpdate = whoMayControl(useViewer());
  // The same reload serves the page's refresh and the retry button. The time in the subtitle is
  // that of the state, so it shows how old the values are.
  const { data: state, reload } = device.state;
  // The operator || also passes over empty names, where ?? would keep them and leave the title
  // blank. learningOrder hands on an empty name when a look-up finds none.
  const name = endpoint?.name || state?.name || S.ctDevice;
  return (
    <KsPage
      wide
      title={name}
      subtitle={state ? `${S.lnSubtitle} · ${dateText(state.at, "seconds24")}` : S.lnSubtitle}
      onRefresh={reload}
    >
      {!state && (isLost ? <LoadFailed message={S.lnLost} onRetry={reload} /> : <KsSkeletonList count={4} />)}
      {state && (
        <>
          {isLost && <KsNote boxed icon={WifiOffIcon} color={Ks.palette.warning} text={S.lnLost} />}
          <Columns>
            <Column>
              <Section title={S.lnOutputs} channels={state.out}>
                {(channel) => <SwitchRow kind="output" {...{ device, channel }} />}
              </Section>
              <Section title={S.lnLevels} channels={state.dac}>
                {(channel) => <LevelRow {...{ device, channel }} />}
              </Section>
            </Column>
            <Column>
              <Section title={S.lnFlags} channels={state.flags}>
                {(channel) => <SwitchRow kind="flag" {...{ device, channel }} />}
              </Section>
              <Section title={S.lnLights} channels={state.wled}>
                {(channel) => <LightRow {...{ device, channel }} />}
              </Section>
              <Section title={S.lnScenes} channels={state.scenes}>
                {(channel) => <SceneRow {...{ device, channel }} />}
              </Section>
              <Section title={S.lnInputs} channels={state.in}>
                {(channel) => <InputRow channel={channel} />}
              </Section>
              {state.readings.length > 0 && (
                <KsGroup title={S.lnReadings}>
                  {state.readings.map((reading, place) => (
                    // oxlint-disable-next-line react/no-array-index-key -- Readings have no id, and two may have one name.
                    <KsValueRow key={place} label={reading.name} value={readingText(reading)} />
                  ))}
                </KsGroup>
              )}
              {endpoint && mayUpdate && (
                <KsGroup title={S.otaTitle}>
                  <KsRow
                    icon={ChipIcon}
                    tint={Ks.palette.accent}
                    title={state.fw ? `v${state.fw}` : S.otaTitle}
                    trailing={
                      <KsButton
                        look="tinted"
                        color={Ks.palette.accent}
                        disabled={isLost}
                        onClick={() =>
                          openLocalUpdate({ name, addresses: LanEndpoint.bases(endpoint), deviceId: id })
                        }
                      >
                        {S.lupTitle}
                      </KsButton>
                    }
                  />
                </KsGroup>
              )}
            </Column>
          </Columns>
        </>
      )}
    </KsPage>
  );
};
