/*
 * Edits a draft copy of one person's choice for a dashboard in a form sheet, and on saving hands
 * on only the differences. useForm holds the draft, the fields report partial changes to it, and
 * `save` tidies it before editsOf compares it with the values in `earlier`.
 */
import { useState } from "react";
import { KsRadio, KsTextField, type LayerHandle } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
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
  /** The tags of this user's other dashboards. */
  knownTags: readonly string[];
  /**
   * Takes a function instead of values, so that the edits can be applied to whatever is stored
   * when the write happens.
   */
  onSave: (change: Change) => Promise<void>;
}

/** Name, cover and tags of a dashboard, and how it opens. */
export const PersonalizeSheet = ({ layer, dashboard, choice, knownTags, onSave }: Props) => {
  const isRenamable = mayRename(useViewer());
  const blank = { ...choice, typedTag: "" };
  // One array for the life of the sheet, without a setter: `save` appends to it, and nothing on
  // screen depends on it.
  const [earlier] = useState([choice]);
  const form = useForm({
    about: ["dashboard", "choice", dashboard.id],
    blank,
    save({ typedTag, ...draft }) {
      const typed = draft.name?.trim();
      const name = typed && typed !== dashboard.name ? typed : undefined;
      const chosen = { ...draft, name, tags: withTag(draft.tags, typedTag) };
      // Noted before sending, since a save that fails may still have been stored. If "app" was
      // sent without an answer and the user goes back to "auto", "auto" equals the first value but
      // differs from this one, so it is sent.
      earlier.push(chosen);
      return onSave(editsOf(earlier, chosen));
    },
    failed: whyNotChanged,
  });
  const { draft, change } = form;
  return (
    <FormSheet layer={layer} form={form} title={S.desTitle} subtitle={S.dshOnlyYou}>
      <KsTextField
        label={S.desName}
        value={draft.name ?? dashboard.name}
        placeholder={dashboard.name}
        onChange={(name) => change({ name })}
        maxLength={60}
        autoComplete="off"
        disabled={!isRenamable}
        helper={isRenamable ? undefined : S.desNoRename}
      />
      <CoverField dashboard={dashboard} stored={choice.image} value={draft} onChange={change} />
      <TagsField
        value={draft.tags}
        known={knownTags}
        onChange={(tags) => change({ tags })}
        typed={draft.typedTag}
        onTyped={(typedTag) => change({ typedTag })}
      />
      <KsRadio
        label={S.dshOpensAs}
        {...form.field("opensAs")}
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
