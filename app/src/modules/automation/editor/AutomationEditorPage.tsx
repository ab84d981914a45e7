import { useParams, useSearchParams } from "react-router";
import GoneIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { Automation } from "../Automation";
import { AutomationApi } from "../AutomationApi";
import { openInStudio, StudioNote } from "../StudioNote";
import { AutomationEditor } from "./AutomationEditor";
import { formOf, newForm } from "./AutomationForm";
import { readPreset } from "./preset";
import { useAutomationDraft } from "./useAutomationEditor";

/** The editor of the automation that the address names, or of a new one with the preset in its query. */
export const AutomationEditorPage = () => {
  const { id } = useParams();
  const [query] = useSearchParams();
  if (id !== undefined) return <Stored key={id} id={id} />;
  const preset = String(query);
  return (
    <AutomationEditor
      key={preset}
      about={`new ${preset}`}
      title={S.aeNew}
      start={() => newForm(readPreset(query))}
    />
  );
};

const Stored = ({ id }: { id: string }) => {
  const { backend } = useServices();
  const stored = useLoad({
    key: ["automation", id],
    load: async () => (await AutomationApi.list(backend)).automations.find((one) => one.id === id) ?? null,
    once: true,
  });
  const { data } = stored;
  // Somebody may have deleted it since the phone ended the app over its form: that can be saved as new.
  const [kept] = useAutomationDraft(id);
  const start = data && !Automation.isFlow(data) ? () => formOf(data) : data === null && kept && (() => kept);
  if (start) return <AutomationEditor about={id} title={S.aeEdit} start={start} />;
  return (
    <KsPage wide title={S.aeEdit} load={stored} failedTitle={S.auCantReach}>
      {(flow) =>
        flow ? (
          <StudioNote onOpen={() => openInStudio(flow)} />
        ) : (
          <KsEmptyState icon={GoneIcon} title={S.aeGone} />
        )
      }
    </KsPage>
  );
};
