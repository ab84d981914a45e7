/*
 * Edits an escalation policy, or creates one if none is handed in. draftOf turns the policy into a
 * draft, the fields change that draft, escProblem checks it and EscalationApi.save writes it. A
 * successful save reloads what is kept under alarmKeys.escalation.
 */
import { KsNote, KsNumberField, KsSelect, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { entryOf } from "@/widgets/form/entryOf";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { alarmKeys } from "../AlarmApi";
import { EscalationApi } from "./EscalationApi";
import { escSeverityWords, escWhy } from "./escalationWording";
import type { Policy, PolicyDraft } from "./Policy";
import { draftOf, escProblem, minSeverities } from "./policyDraft";
import { TierFields } from "./TierFields";

interface Props {
  /** Without one, a new policy. */
  policy: Policy | undefined;
  /** Its sites and areas, in words. */
  coverage: string;
}

export const showPolicySheet = (policy: Props["policy"], coverage: string) =>
  openLayer((layer) => <PolicySheet layer={layer} policy={policy} coverage={coverage} />);

const PolicySheet = ({ layer, policy, coverage }: Props & { layer: LayerHandle }) => {
  const { backend } = useServices();
  // The id is undefined for a new policy and is passed through entryOf to the save, where it
  // decides between creating and updating. One form therefore serves both cases.
  const form = useForm<PolicyDraft, void>({
    about: ["alarm", "policy", policy?.id],
    known: draftOf(policy),
    ...entryOf({
      id: policy?.id,
      // Asks the backend for the policies again, because the policy handed to the sheet is only as
      // recent as the page's last load.
      list: async () => (await EscalationApi.policies(backend)).policies,
      draftOf,
      save: (id, draft) => EscalationApi.save(backend, id, draft),
    }),
    check: escProblem,
    done: policy ? S.escSaved : S.escCreated,
    failed: (error) => escWhy(error, S.escSaveFailed),
    reloads: [alarmKeys.escalation],
  });
  // draft.tiers is undefined when the stored steps couldn't be read. A note then takes the place
  // of the step fields, as an empty list to edit would look as if the policy had no steps.
  const { draft, change } = form;

  return (
    <FormSheet
      layer={layer}
      form={form}
      title={policy ? S.escEditTitle : S.escNewTitle}
      subtitle={S.escCovers(coverage)}
    >
      <KsTextField label={S.wtName} {...form.field("name")} />
      <KsSelect<string>
        label={S.escMinSeverity}
        options={minSeverities.map((value) => ({ value, label: escSeverityWords(value) }))}
        {...form.field("minSeverity")}
      />
      <KsNumberField
        label={S.escRepeatMin}
        helper={S.escZeroOff}
        whole
        min={0}
        {...form.field("repeatMin")}
      />
      <KsTextField label={S.escTypeContains} {...form.field("typeMatch")} />
      {draft.tiers ? (
        <TierFields tiers={draft.tiers} onChange={(tiers) => change({ tiers })} />
      ) : (
        <KsNote boxed text={`${S.escTiers}: ${S.cmLoadFailed}`} />
      )}
    </FormSheet>
  );
};
