import { useId } from "react";
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { KsCard, KsForm, KsSegmented, KsSelect, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { SaveBar } from "@/widgets/form/SaveBar";
import { useKeptDraft } from "@/widgets/form/useKeptDraft";
import { useSavePage } from "@/widgets/form/useSavePage";
import { KsPage } from "@/widgets/page/KsPage";
import styles from "./NewTicketPage.module.css";
import { SupportApi } from "./SupportApi";
import { supportWhy } from "./supportWording";
import { blankTicket, type TicketDraft } from "./ticketDraft";

export const NewTicketPage = () => {
  const services = useServices();
  const [draft = blankTicket, changeDraft] = useKeptDraft<TicketDraft>("ticket");
  const change = (part: Partial<TicketDraft>) => changeDraft((now = blankTicket) => ({ ...now, ...part }));
  const form = useId();
  const { saving, problem, save } = useSavePage((error) => supportWhy(error, S.hlpNotSent), {
    list: "/support",
    done: S.supSent,
    reloads: [SupportApi.key],
    adds: draft,
  });

  const submit = () =>
    void save(() => SupportApi.open(services.backend, draft).then(() => changeDraft(() => undefined)));

  return (
    <>
      <KsPage title={S.supNew}>
        <KsCard>
          <div className={styles.fields} inert={saving}>
            <KsForm id={form} onSubmit={submit}>
              <KsSelect
                label={S.hlpAbout}
                options={[
                  { value: "question", label: S.hlpCatQuestion },
                  { value: "problem", label: S.hlpCatProblem },
                  { value: "device", label: S.hlpCatDevice },
                  { value: "billing", label: S.hlpCatBilling },
                  { value: "feature", label: S.hlpCatFeature },
                ]}
                value={draft.category}
                onChange={(category) => change({ category })}
              />
              <KsTextField
                label={S.supSubject}
                placeholder={S.supSubjectHint}
                problem={draft.subject.trim().length < 4 ? S.hlpSubjectShort : undefined}
                value={draft.subject}
                onChange={(subject) => change({ subject })}
              />
              <KsTextField
                multiline
                label={S.supWhat}
                placeholder={S.supWhatHint}
                problem={draft.body.trim().length < 10 ? S.hlpBodyShort : undefined}
                value={draft.body}
                onChange={(body) => change({ body })}
              />
              <KsSegmented
                label={S.worPriority}
                options={[
                  { value: "low", label: S.supLow },
                  { value: "normal", label: S.supNormal },
                  { value: "urgent", label: S.supUrgent },
                ]}
                value={draft.priority}
                onChange={(priority) => change({ priority })}
              />
            </KsForm>
          </div>
        </KsCard>
      </KsPage>
      <SaveBar type="submit" form={form} icon={SendIcon} label={S.supSend} busy={saving} problem={problem} />
    </>
  );
};
