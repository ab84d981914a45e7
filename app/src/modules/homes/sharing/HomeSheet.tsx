import { useState } from "react";
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { sameJson } from "@/utils/sameJson";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { DeviceTicks } from "./DeviceTicks";
import type { Home } from "./Home";
import { homeKeys, HomesApi, type HomeDraft } from "./HomesApi";
import styles from "./HomeSheet.module.css";

const icons = ["🏠", "🏢", "🏭", "🏖️", "🌾", "🏥", "🏫", "⚙️"];

type EditableHome = Home & { readonly deviceIds: readonly string[] };

const draftOf = ({ name, icon, deviceIds }: Home): HomeDraft => {
  if (!deviceIds) throw new Error("Its devices can't be read");
  return { name, icon: icon ?? null, deviceIds };
};

/** Without a home it makes a new one. */
export const editHome = (home?: EditableHome) =>
  openLayer((layer) => <HomeSheet layer={layer} home={home} />);

function HomeSheet({ layer, home }: { layer: LayerHandle; home: EditableHome | undefined }) {
  const { backend } = useServices();
  const [name, setName] = useState(home?.name ?? "");
  const [icon, setIcon] = useState(home?.icon ?? null);
  const [deviceIds, setDeviceIds] = useState(home?.deviceIds ?? []);
  const draft = { name: name.trim(), icon, deviceIds };
  const first = home ? draftOf(home) : { name: "", icon: null, deviceIds: [] };
  const update = (opened: EditableHome) =>
    saveOver({
      before: first,
      edited: draft,
      read: async () => (await HomesApi.owned(backend)).filter(({ id }) => id === opened.id).map(draftOf)[0],
      write: (merged) => HomesApi.update(backend, opened.id, merged),
      saveAsNew: (edited) => HomesApi.create(backend, edited),
    });
  return (
    <FormSheet
      tall
      layer={layer}
      title={home ? S.hmEditHome : S.hmNewHome}
      saveLabel={home ? S.wtSave : S.hmCreate}
      // A search for devices changes nothing.
      unsaved={!sameJson(draft, first)}
      onSave={() => (home ? update(home) : HomesApi.create(backend, draft))}
      done={home ? S.hmSaved : S.hmCreated}
      reloads={[homeKeys.owned]}
      adds={home ? undefined : draft}
    >
      <KsTextField
        label={S.wtName}
        problem={draft.name ? undefined : S.dvwNameRequired}
        autoCapitalize="words"
        autoComplete="off"
        value={name}
        onChange={setName}
      />
      <fieldset className={styles.icons} aria-label={S.scIcon}>
        {icons.map((one) => (
          <button
            key={one}
            type="button"
            aria-pressed={one === icon}
            onClick={() => setIcon(one === icon ? null : one)}
          >
            {one}
          </button>
        ))}
      </fieldset>
      <DeviceTicks chosen={deviceIds} onChange={setDeviceIds} />
    </FormSheet>
  );
}
