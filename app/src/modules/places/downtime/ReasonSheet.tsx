/*
 * Lets someone give a stop a reason and a note, and hands the stored stop back to the page that
 * opened the sheet. The draft starts from the stop as the page knew it. Saving goes through
 * `saveOver`, with one function to read the stop afresh and one to write the draft over it.
 */
import { KsNote, KsRadio, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { PlacesApi, placesKeys } from "../PlacesApi";
import { StopRow, type StopReason } from "./Downtime";
import styles from "./downtime.module.css";
import { reasonName } from "./downtimeWording";

interface Props {
  siteId: string;
  /** The length of the window that shows the stop. */
  days: number;
  stop: StopRow;
  /**
   * As loaded with the page. The stop's own reason may be missing here if the company has removed
   * it.
   */
  reasons: readonly StopReason[];
}

/** Asks why a machine stopped, and gives the stop as it was saved. */
export const showReasonSheet = (props: Props) =>
  openLayer<StopRow>((layer) => <ReasonSheet layer={layer} {...props} />);

const ReasonSheet = ({ layer, siteId, days, stop, reasons }: Props & { layer: LayerHandle<StopRow> }) => {
  const choices = StopRow.choices(stop, reasons);
  const form = useForm({
    about: ["downtime", siteId, stop.id],
    known: stop,
    ...saveOver({
      async read({ backend }) {
        // `PlacesApi` has no call for a single stop, so the whole window is loaded and searched. A
        // stop that has left the window falls back to the one the sheet was opened with.
        const { stops } = await PlacesApi.downtime(backend, siteId, days);
        return stops.find(({ id }) => id === stop.id) ?? stop;
      },
      write({ reasonId, note = "" }, { backend }, now) {
        // Looks among the choices for `now`, so a removed reason that this stop still carries is
        // found as well. No match gives undefined, which clears the reason.
        const reason = StopRow.choices(now, reasons).find(({ id }) => id === reasonId);
        return PlacesApi.sayWhy(backend, now, reason, note);
      },
    }),
    reloads: [placesKeys.downtime(siteId)],
  });
  const { reasonId, note = "" } = form.draft;

  // The radios use null for "not said" where the draft has undefined. All groups share one
  // `reasonId`, so a pick in one replaces a pick in another.
  const radios = (label: string, options: { value: string | null; label: string }[]) => (
    <KsRadio
      hideLabel
      label={label}
      options={options}
      value={reasonId ?? null}
      onChange={(picked) => form.change({ reasonId: picked ?? undefined })}
    />
  );
  // A group without options loses its heading too. A removed reason counts as unplanned, since
  // `StopRow.choices` adds it that way.
  const group = (title: string, planned: boolean) => {
    const options = choices
      .filter((choice) => choice.planned === planned)
      .map(({ id, key, label }) => ({ value: id, label: reasonName(key, label) }));
    return (
      options.length > 0 && (
        <>
          <h3 className={styles.group}>{title}</h3>
          {radios(title, options)}
        </>
      )
    );
  };

  return (
    <FormSheet layer={layer} form={form} title={S.dtWhyStopped(stop.asset)}>
      <div>
        {radios(S.dtNotSaid, [{ value: null, label: S.dtNotSaid }])}
        {choices.length === 0 && <KsNote text={S.dtNoReasons} />}
        {group(S.dtUnplanned, false)}
        {group(S.dtPlanned, true)}
      </div>
      <KsTextField
        counter
        label={S.dtNoteOptional}
        maxLength={280}
        autoComplete="off"
        value={note}
        onChange={(note) => form.change({ note: note || undefined })}
      />
    </FormSheet>
  );
};
