/*
 * Puts together the page of one controller from two loads of `useControlPage`: `counts`, which
 * says what channels there are, and `row`, which feeds the health card. Either can fail or be out
 * of date without the other, so the page first works out what it can show. Counts lead to the
 * channels, and a failure without counts leads to OfflineState. The side column waits for one of
 * these two outcomes, and `subtitleOf` sums up the same state in words.
 */
import { useParams, useSearchParams } from "react-router";
import PanelIcon from "~icons/material-symbols/tablet-outline-rounded";
import { KsGroup, KsRow, KsSkeleton } from "@/config/themes";
import { S } from "@/generated/S";
import { AutomateCard } from "@/modules/automation/AutomateCard";
import { isPanelModel } from "@/modules/device/panelModel";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";
import { Column, Columns } from "@/widgets/page/Columns";
import { useIsOld } from "@/core/data/pageAge";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import { Channels, ChannelsToCome, controlCount } from "./channels/Channels";
import { OfflineState } from "./OfflineState";
import { HealthCard } from "./tools/HealthCard";
import { SettingsCard } from "./tools/SettingsCard";
import { useControlPage, type ControlPage, type KnownDevice } from "./useControlPage";

/**
 * Takes the id from the path and the name from the query; without a name, the device is passed on
 * with its id alone. The key makes another id mount a new page, so no state of the previous device
 * is carried over.
 */
export const ControlPageByAddress = () => {
  const { id = "" } = useParams();
  const name = useSearchParams()[0].get("name");
  return <KestrinDeviceControlPage key={id} device={name ? { id, name } : { id }} />;
};

/** @public The channels and lights of one controller, its health and its tools. Key it by the device's id. */
export const KestrinDeviceControlPage = (props: { device: KnownDevice }) => {
  const page = useControlPage(props.device);
  const { device, counts, row, isAway } = page;
  const isOld = useIsOld();
  // Needs an error and no data: a refresh that fails over earlier counts leaves the channels in
  // place. When this and `isAway` hold, a row that still says online hides the health card, while
  // a row that says offline keeps it. Without a row, the card is left out as soon as this is true.
  const isUnreached = counts.data === undefined && counts.error !== undefined;
  // The backend notices an outage later than the app, and "Online" above "The device is offline" would confuse
  // people.
  const hasHealth = row.data ? !(isUnreached && isAway && row.data.online) : !isUnreached;
  // It was deleted, or belongs to another site or to somebody else.
  const isElsewhere = page.isLost && !row.data;
  // One note of the age is enough.
  const health = counts.lastKnown === undefined ? row : { ...row, lastKnown: undefined };
  return (
    <KsPage
      wide
      live
      title={device.name}
      subtitle={isOld ? "" : subtitleOf(page)}
      actions={<RefreshButton onRefresh={counts.reload} />}
      onRefresh={counts.reload}
    >
      <Columns>
        <Column main>
          {[device.type, row.data?.model].some(isPanelModel) && (
            <PanelCard id={device.id} name={device.name} />
          )}
          {hasHealth && (
            <Loaded
              small
              load={health}
              failedTitle={S.ctHealthNotLoaded}
              skeleton={<KsSkeleton height={80} radius={22} />}
            >
              {(found) => found && <HealthCard row={found} />}
            </Loaded>
          )}
          {isUnreached ? (
            <OfflineState page={page} />
          ) : (
            <Loaded load={counts} skeleton={<ChannelsToCome />} why={() => S.ctDeviceIsOffline}>
              {(board) => <Channels page={page} counts={board} />}
            </Loaded>
          )}
        </Column>
        {/* Also for an offline device: its history and the settings that wait for it matter most then. */}
        {(counts.data || isUnreached) && !isElsewhere && (
          <Column>
            <AutomateCard device={device} />
            <SettingsCard page={page} />
          </Column>
        )}
      </Columns>
    </KsPage>
  );
};

/**
 * The order counts: loading, lost and away are settled before the counts are used. An empty text
 * means that the state can't be told in a few words, and the body of the page explains it.
 */
const subtitleOf = ({ isLoading, isAway, isLost, counts, lights, row, device }: ControlPage) => {
  if (isLoading) return S.alLoading;
  // A row that is merely the last known one is no proof that the device is online now.
  if (isLost) return row.data && row.lastKnown === undefined && device.active ? S.dvOnline : "";
  if (isAway) return isDeviceOffline(counts.error) ? S.ctDeviceOffline : "";
  // Without counts there is no number to give, so the text says just that the device is online.
  if (!counts.data) return S.dvOnline;
  const count = controlCount(counts.data, lights.data);
  return device.active ? S.ctControlsOnline(count) : S.ctControlsOffline(count);
};

/**
 * Shown when either the device's type or the model in its row is that of a panel, so it can appear
 * before the row has loaded.
 */
const PanelCard = ({ id, name }: { id: string; name: string }) => (
  <KsGroup>
    <KsRow
      icon={PanelIcon}
      title={S.pcOpen}
      subtitle={S.pcAboutPage}
      onTap={() => navigateTo(pathTo("/panels/:id", { id, name }))}
    />
  </KsGroup>
);
