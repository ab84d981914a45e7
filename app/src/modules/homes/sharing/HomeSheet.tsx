/*
 * Opens a sheet in which a home is created or edited. `editHome` puts it on a layer, and `useForm`
 * holds the draft that the name field, the icon buttons and the device ticks all change. The same
 * form serves both cases: the presence of `home` decides the starting draft, the wording and,
 * through its id, the request that is sent.
 */
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { entryOf } from "@/widgets/form/entryOf";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { DeviceTicks } from "./DeviceTicks";
import type { Home } from "./Home";
import { homeKeys, HomesApi, type HomeDraft } from "./HomesApi";
import styles from "./HomeSheet.module.css";

const icons = ["🏠", "🏢", "🏭", "🏖️", "🌾", "🏥", "🏫", "⚙️"];

/**
 * A save replaces the whole device list, so the type admits only homes whose list could be read.
 */
type EditableHome = Home & { readonly deviceIds: readonly string[] };

const blank: HomeDraft = { name: "", icon: null, deviceIds: [] };

const draftOf = ({ name, icon, deviceIds }: Home): HomeDraft => {
  // `HomesApi.owned` also yields homes with an unreadable list. Throwing keeps such a list from
  // turning into a draft without devices.
  if (!deviceIds) throw new Error("Its devices can't be read");
  return { name, icon: icon ?? null, deviceIds };
};

/** Without a home it makes a new one. */
export const editHome = (home?: EditableHome) =>
  openLayer((layer) => <HomeSheet layer={layer} home={home} />);

function HomeSheet({ layer, home }: { layer: LayerHandle; home: EditableHome | undefined }) {
  const { backend } = useServices();
  const form = useForm<HomeDraft>({
    about: ["home", home?.id ?? "new"],
    done: home ? S.hmSaved : S.hmCreated,
    reloads: [homeKeys.owned],
    known: home ? draftOf(home) : blank,
    ...entryOf({
      id: home?.id,
      list: () => HomesApi.owned(backend),
      draftOf,
      // A new home has no id until the backend has created it.
      save: (id, draft) =>
        id === undefined ? HomesApi.create(backend, draft) : HomesApi.update(backend, id, draft),
    }),
  });
  const { name, icon, deviceIds } = form.draft;
  // A name of spaces counts as missing, in line with the trimming in `HomesApi`. Pressing the
  // chosen icon again clears it to null.
  return (
    <FormSheet
      tall
      layer={layer}
      form={form}
      title={home ? S.hmEditHome : S.hmNewHome}
      saveLabel={home ? S.wtSave : S.hmCreate}
    >
      <KsTextField
        label={S.wtName}
        problem={name.trim() ? undefined : S.dvwNameRequired}
        autoCapitalize="words"
        autoComplete="off"
        {...form.field("name")}
      />
      <fieldset className={styles.icons} aria-label={S.scIcon}>
        {icons.map((one) => (
          <button
            key={one}
            type="button"
            aria-pressed={one === icon}
            onClick={() => form.change({ icon: one === icon ? null : one })}
          >
            {one}
          </button>
        ))}
      </fieldset>
      <DeviceTicks chosen={deviceIds} onChange={form.field("deviceIds").onChange} />
    </FormSheet>
  );
}
