import { useState } from "react";
import { KsRadio, KsTextField, type LayerHandle } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { sameJson } from "@/utils/sameJson";
import { FormSheet } from "@/widgets/form/FormSheet";
import { whyNotChanged } from "../DashboardApi";
import { mayRename } from "../dashboardRights";
import type { ListedDashboard } from "../ListedDashboard";
import { CoverField } from "./CoverField";
import type { Change, DashboardCustomization } from "./DashboardCustomization";
import { editsOf } from "./editsOf";
import { TagsField, withTag } from "./TagsField";

interface Props {
  layer: LayerHandle;
  dashboard: ListedDashboard;
  choice: DashboardCustomization;
  /** Those of this person's other dashboards. */
  knownTags: readonly string[];
  onSave: (change: Change) => Promise<void>;
}

/** Name, cover and tags of a dashboard, and how it opens. */
export const PersonalizeSheet = ({ layer, dashboard, choice, knownTags, onSave }: Props) => {
  const isRenamable = mayRename(useViewer());
  const [draft, setDraft] = useState(choice);
  const [typedTag, setTypedTag] = useState("");
  const edit = (part: Partial<DashboardCustomization>) => setDraft((before) => ({ ...before, ...part }));

  const name = draft.name?.trim();
  const edited = {
    ...draft,
    tags: withTag(draft.tags, typedTag),
    name: name && name !== dashboard.name ? name : undefined,
  };
  return (
    <FormSheet
      layer={layer}
      title={S.desTitle}
      subtitle={S.dshOnlyYou}
      onSave={() => onSave(editsOf(choice, edited))}
      failure={whyNotChanged}
      // One photo looks like another to whoever only compares fields.
      unsaved={!sameJson(edited, choice)}
    >
      <KsTextField
        label={S.desName}
        value={draft.name ?? dashboard.name}
        placeholder={dashboard.name}
        onChange={(name) => edit({ name })}
        maxLength={60}
        autoComplete="off"
        disabled={!isRenamable}
        helper={isRenamable ? undefined : S.desNoRename}
      />
      <CoverField dashboard={dashboard} stored={choice.image} value={draft} onChange={edit} />
      <TagsField
        value={draft.tags}
        known={knownTags}
        onChange={(tags) => edit({ tags })}
        typed={typedTag}
        onTyped={setTypedTag}
      />
      <KsRadio
        label={S.dshOpensAs}
        value={draft.opensAs}
        onChange={(opensAs) => edit({ opensAs })}
        options={[
          { value: "auto", label: S.dshAuto, description: S.dshAutoHint },
          { value: "app", label: S.dshApp, description: S.dshAppHint },
          { value: "own", label: S.dshOwn, description: S.dshOwnHint },
          { value: "standard", label: S.dshStandard, description: S.dshStandardHint },
        ]}
      />
    </FormSheet>
  );
};
