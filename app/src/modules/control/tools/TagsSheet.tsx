/*
 * Edits a device's tags. The draft holds the tags and the text still being typed: the chips remove
 * a tag, Enter turns the text into one, and saving combines both. What the server returns then
 * goes into the cached device row, and the device lists are reloaded.
 */
import { useQueryClient } from "@tanstack/react-query";
import { KsChip, KsLine, KsTextField, type LayerHandle } from "@/config/themes";
import { devicesKey } from "@/core/data/devicesKey";
import { S } from "@/generated/S";
import { DeviceApi, DeviceRow } from "@/modules/device/DeviceApi";
import { withTag } from "@/modules/dashboard/choices/TagsField";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import styles from "./tools.module.css";

export const TagsSheet = ({ layer, row }: { layer: LayerHandle; row: DeviceRow }) => {
  const queries = useQueryClient();
  const form = useForm({
    about: ["device tags", row.id],
    known: { tags: row.tags, typed: "" },
    ...saveOver({
      // Has the same shape as known. The typed text exists only in the form, so a fresh read has
      // none to offer.
      read: async ({ backend }) => ({ tags: (await DeviceApi.get(backend, row.id)).tags, typed: "" }),
      async write({ tags, typed }, { backend }) {
        // Also saves a tag that was typed but not added.
        const saved = await DeviceApi.setTags(backend, row.id, withTag(tags, typed));
        // Uses the tags as the server returned them, not as they were sent. Where no row is
        // cached, now is undefined or null and is handed back, so nothing is made up.
        queries.setQueryData<DeviceRow | null>(
          DeviceApi.key(row.id),
          (now) => now && DeviceRow.withTags(now, saved),
        );
      },
    }),
    failed: S.ctTagsNotSaved,
    reloads: [devicesKey],
  });
  const { tags, typed } = form.draft;

  return (
    <FormSheet layer={layer} form={form} title={S.ctTags} subtitle={S.ctTagsBody} saveLabel={S.dvSave}>
      <KsLine gap="0 8px" wrap>
        {tags.length === 0 && <p className={styles.none}>{S.ctNoneYet}</p>}
        {tags.map((tag) => (
          <KsChip key={tag} onRemove={() => form.change({ tags: tags.filter((other) => other !== tag) })}>
            {tag}
          </KsChip>
        ))}
      </KsLine>
      <KsTextField
        label={S.ctAddTag}
        placeholder={S.ctTagHint}
        maxLength={32}
        enterKeyHint="done"
        {...form.field("typed")}
        onKeyDown={(event) => {
          // While an input method is composing, as for Japanese, Enter confirms the word being
          // written. Taking it as "add" would cut that word short.
          if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
          // Inside a form, the default of Enter is to submit it, which would save when only a tag
          // was meant to be added.
          event.preventDefault();
          // One change adds the tag and empties the field, so saving doesn't meet the same text
          // again as typed.
          form.change({ tags: withTag(tags, typed), typed: "" });
        }}
      />
    </FormSheet>
  );
};
