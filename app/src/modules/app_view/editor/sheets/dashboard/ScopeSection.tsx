/*
 * Chooses which place, and optionally which area of it, supplies the dashboard's devices. The
 * outline of places is loaded once per query key and matched against the stored scope. Both
 * selects write through `put`, which replaces the whole `devicesFrom` value and then has the
 * device lists forgotten.
 */
import { useQueryClient } from "@tanstack/react-query";
import { KsSelect } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { Loaded } from "@/widgets/page/Loaded";
import { AppScope } from "../../../design/AppScope";
import { AppDashDevices } from "../../../devices/AppDashDevices";
import type { AppEditor } from "../../state/AppEditor";
import { Hint, Section } from "../parts/SettingsSheet";
import { readPlaces } from "./places";
import { setInDesign } from "./setInDesign";

/**
 * Non-breaking, because HTML collapses ordinary spaces. An area at depth 2 gets six of them before
 * its name.
 */
const indent = "\u00a0".repeat(3);

/** The place, or the area of it, whose devices the dashboard offers. */
export const ScopeSection = memo(({ editor, stored }: { editor: AppEditor; stored: unknown }) => {
  const queries = useQueryClient();
  const load = useLoad({
    key: ["estateOutline"],
    load: async ({ backend }) => readPlaces(await backend.get("/api/estate/outline")),
  });
  const scope = AppScope.fromJson(stored);
  // Undefined while the outline loads, without a scope, or when the outline lacks the stored
  // place. The first select then shows every place and the area select is hidden, but the stored
  // scope isn't touched.
  const place = load.data?.find(({ id }) => id === scope?.siteId);

  // An empty string stands for "all" in both selects. Without a place the key is removed; without
  // an area, null is stored. Choosing a place leaves out `areaId`, so an area of the former place
  // can't remain.
  const put = (siteId: string, areaId = "") => {
    setInDesign(editor, "devicesFrom", siteId ? { siteId, areaId: areaId || null } : undefined);
    void AppDashDevices.forget(queries);
  };

  return (
    <Section title={S.edDevicesFrom}>
      <Loaded small load={load} skeleton={<Hint>{S.edReadingDevices}</Hint>}>
        {(places) => (
          <KsSelect
            label={S.edPlace}
            options={[
              { value: "", label: S.edEveryPlace },
              ...places.map(({ id, name }) => ({ value: id, label: name })),
            ]}
            value={place?.id ?? ""}
            onChange={(siteId) => put(siteId)}
          />
        )}
      </Loaded>
      {place && place.areas.length > 0 && (
        <KsSelect
          label={S.edArea}
          options={[
            { value: "", label: S.edWholePlace },
            ...place.areas.map(({ id, name, depth }) => ({ value: id, label: indent.repeat(depth) + name })),
          ]}
          value={place.areas.find(({ id }) => id === scope?.areaId)?.id ?? ""}
          onChange={(areaId) => put(place.id, areaId)}
        />
      )}
    </Section>
  );
});
