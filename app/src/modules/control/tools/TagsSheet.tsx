import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { KsChip, KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceApi, DeviceRow } from "@/modules/device/DeviceApi";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import styles from "./tools.module.css";

const withTag = (tags: readonly string[], typed: string) => {
  const tag = typed.trim();
  return tag && !tags.some((other) => other.toLowerCase() === tag.toLowerCase()) ? [...tags, tag] : tags;
};

export const TagsSheet = ({ layer, row }: { layer: LayerHandle; row: DeviceRow }) => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const [tags, setTags] = useState(row.tags);
  const [typed, setTyped] = useState("");

  const save = async () => {
    // A tag that is still in the field is meant, too.
    const saved = await saveOver({
      before: row.tags,
      edited: withTag(tags, typed),
      read: async () => (await DeviceApi.get(backend, row.id)).tags,
      write: (merged) => DeviceApi.setTags(backend, row.id, merged),
    });
    queries.setQueryData<DeviceRow | null>(
      DeviceApi.key(row.id),
      (now) => now && DeviceRow.withTags(now, saved),
    );
  };

  return (
    <FormSheet
      layer={layer}
      title={S.ctTags}
      subtitle={S.ctTagsBody}
      saveLabel={S.dvSave}
      onSave={save}
      failure={S.ctTagsNotSaved}
      reloads={[["devices"]]}
    >
      <div className={styles.tags}>
        {tags.length === 0 && <p className={styles.none}>{S.ctNoneYet}</p>}
        {tags.map((tag) => (
          <KsChip key={tag} onRemove={() => setTags(tags.filter((other) => other !== tag))}>
            {tag}
          </KsChip>
        ))}
      </div>
      <KsTextField
        label={S.ctAddTag}
        placeholder={S.ctTagHint}
        maxLength={32}
        enterKeyHint="done"
        value={typed}
        onChange={setTyped}
        onKeyDown={(event) => {
          if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
          event.preventDefault();
          setTags(withTag(tags, typed));
          setTyped("");
        }}
      />
    </FormSheet>
  );
};
