import { useState } from "react";
import { KsNote, KsNumberField, KsSelect, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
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
  const [first] = useState(() => draftOf(policy));
  const [draft, setDraft] = useState(first);
  const change = (part: Partial<PolicyDraft>) => setDraft({ ...draft, ...part });

  const save = () => {
    if (!policy) return EscalationApi.save(backend, undefined, draft);
    const { id } = policy;
    return saveOver({
      before: first,
      edited: draft,
      read: async () =>
        (await EscalationApi.policies(backend)).policies.filter((one) => one.id === id).map(draftOf)[0],
      write: (merged) => EscalationApi.save(backend, id, merged),
      saveAsNew: (edited) => EscalationApi.save(backend, undefined, edited),
    });
  };

  return (
    <FormSheet
      layer={layer}
      title={policy ? S.escEditTitle : S.escNewTitle}
      subtitle={S.escCovers(coverage)}
      check={() => escProblem(draft)}
      onSave={save}
      done={policy ? S.escSaved : S.escCreated}
      failure={(error) => escWhy(error, S.escSaveFailed)}
      reloads={[alarmKeys.escalation]}
      adds={policy ? undefined : draft}
    >
      <KsTextField label={S.wtName} value={draft.name} onChange={(name) => change({ name })} />
      <KsSelect<string>
        label={S.escMinSeverity}
        options={minSeverities.map((value) => ({ value, label: escSeverityWords(value) }))}
        value={draft.minSeverity}
        onChange={(minSeverity) => change({ minSeverity })}
      />
      <KsNumberField
        label={S.escRepeatMin}
        helper={S.escZeroOff}
        whole
        min={0}
        value={draft.repeatMin}
        onChange={(repeatMin) => change({ repeatMin })}
      />
      <KsTextField
        label={S.escTypeContains}
        value={draft.typeMatch}
        onChange={(typeMatch) => change({ typeMatch })}
      />
      {draft.tiers ? (
        <TierFields tiers={draft.tiers} onChange={(tiers) => change({ tiers })} />
      ) : (
        <KsNote boxed text={`${S.escTiers}: ${S.cmLoadFailed}`} />
      )}
    </FormSheet>
  );
};
