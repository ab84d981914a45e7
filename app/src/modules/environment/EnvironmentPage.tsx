/*
 * Shows the measured locations as key figures, cards and trends, and opens the sheets that edit
 * limits and zones. Two loads feed it. The locations decide the state of the page, while the
 * settings have a `Loaded` of their own at the top, so that the locations still show if the
 * settings fail. A chosen zone narrows the cards, and the trends get both lists, but the key
 * figures cover all locations.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import LeafIcon from "~icons/material-symbols/eco-outline-rounded";
import ZonesIcon from "~icons/material-symbols/grid-view-outline-rounded";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import { KsChip, KsChipRow, KsEmptyState, KsIconButton, openLayer } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { airOf, defaultThresholds } from "./comfort";
import { KeyFigures } from "./KeyFigures";
import { LimitsSheet } from "./LimitsSheet";
import { fetchLocations } from "./Location";
import { LocationCard } from "./LocationCard";
import { Trends, trendsKey } from "./Trends";
import { useEnvSettings } from "./useEnvSettings";
import { ZoneManagerSheet } from "./ZoneManagerSheet";
import { locationsIn, type ZoneMap } from "./zones";

/**
 * Stands in while there are no settings: the default thresholds and no zones. It is made once, so
 * the same objects are passed down at each render.
 */
const unread = { thresholds: defaultThresholds, zones: new Map() as ZoneMap };

export function EnvironmentPage() {
  const queries = useQueryClient();
  const { settings, apply } = useEnvSettings();
  const load = useLoad({
    key: ["environment", "locations"],
    load: ({ client }) => fetchLocations(client),
    renew: (known, { client }) => fetchLocations(client, known),
  });
  // Empty until the first answer, so the code before the page's own loading check can count and
  // filter without a case for undefined.
  const locations = load.data ?? [];
  const { thresholds, zones } = settings.data ?? unread;
  // Nothing is saved over settings that could not be read.
  const isUnread = settings.data === undefined && settings.error !== undefined;

  const [selected, select] = useState<string>();
  // The chosen zone can vanish when zones are edited or the settings reload. Setting state while
  // rendering makes React start over at once, before the children are drawn. The condition is
  // false in that next pass, so this doesn't loop.
  if (selected !== undefined && !zones.has(selected)) select(undefined);
  const chosenIds = selected === undefined ? undefined : zones.get(selected);
  // A zone without any ids shows all locations, just as no choice does.
  const visible = chosenIds?.length ? locationsIn(chosenIds, locations) : locations;

  // Takes the place of the load's own `reload` on the page. The trends have queries of their own
  // under `trendsKey`, which would otherwise keep their old curves. The promise settles only after
  // both, or as soon as one fails.
  const reload = async () => {
    await Promise.all([load.reload(), queries.invalidateQueries({ queryKey: trendsKey })]);
  };
  // Both sheets save through the `apply` of this page.
  const editLimits = () => void openLayer((layer) => <LimitsSheet layer={layer} apply={apply} />);
  // The sheet gets the locations as they were at the click, and a later reload doesn't replace
  // them in this element.
  const editZones = () =>
    void openLayer((layer) => <ZoneManagerSheet layer={layer} locations={locations} apply={apply} />);

  // The page gets the locations' load with `reload` swapped. Tapping the chosen zone again goes
  // back to all. The number on a zone's chip counts the locations found for its ids, not the ids
  // themselves. `airOf` takes a list, so a card passes its one location in an array, and
  // `KeyFigures` uses the same rule for all of them.
  return (
    <KsPage
      wide
      title={S.evTitle}
      subtitle={(all) => S.evSubtitle(all.length)}
      actions={
        <KsIconButton icon={TuneIcon} label={S.evThresholds} disabled={isUnread} onClick={editLimits} />
      }
      top={<Loaded small load={settings} failedTitle={S.evSettingsFailed} />}
      load={{ ...load, reload }}
      skeleton="chart"
      empty={<KsEmptyState icon={LeafIcon} title={S.evNone} message={S.evNoneBody} />}
    >
      {() => (
        <>
          <KeyFigures locations={locations} thresholds={thresholds} />
          <KsChipRow wrap label={S.evZones}>
            <KsChip check={false} selected={selected === undefined} onTap={() => select(undefined)}>
              {S.evAll(locations.length)}
            </KsChip>
            {[...zones].map(([name, ids]) => (
              <KsChip
                key={name}
                check={false}
                selected={name === selected}
                onTap={() => select(name === selected ? undefined : name)}
              >
                {`${name} (${locationsIn(ids, locations).length})`}
              </KsChip>
            ))}
            <KsChip icon={ZonesIcon} disabled={isUnread} onTap={editZones}>
              {S.evZones}
            </KsChip>
          </KsChipRow>
          <CardGrid items={visible}>
            {(location) => <LocationCard location={location} level={airOf([location], thresholds)} />}
          </CardGrid>
          <Trends locations={locations} visible={visible} />
        </>
      )}
    </KsPage>
  );
}
