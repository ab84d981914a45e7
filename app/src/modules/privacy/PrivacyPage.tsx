/*
 * Brings together the account's consent, its privacy requests and its nominee on one page. A
 * single load fetches the notice and the requests, and the AI switch changes that loaded data
 * before the backend has answered. The request form, the nominee form and the switch all name
 * PrivacyApi.key for reloading, so a change made in one of them refreshes what is shown here. The
 * nominee form has a load of its own.
 */
import AiIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import MailIcon from "~icons/material-symbols/mail-outline-rounded";
import NoticeIcon from "~icons/material-symbols/policy-outline-rounded";
import { settings } from "@/config/settings";
import { Ks, KsGroup, KsLine, KsNote, KsRow, KsStatusPill, KsSwitchTile } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { openWebPage } from "@/utils/openOutside";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { NomineeForm } from "./NomineeForm";
import { PrivacyApi, type PrivacyRequest } from "./PrivacyApi";
import styles from "./PrivacyPage.module.css";
import { consentLine, kindWording, privacyWhy, requestLine, statusPill } from "./privacyWording";
import { RequestForm } from "./RequestForm";

/** What the account has agreed to, its requests about personal data, and its nominee. */
export const PrivacyPage = () => {
  const privacy = useLoad({
    key: PrivacyApi.key,
    async load({ backend }) {
      // Fetched side by side, as neither needs the other. If one fails, the whole load fails and
      // the page shows the reason.
      const [notice, requests] = await Promise.all([
        PrivacyApi.notice(backend),
        PrivacyApi.requests(backend),
      ]);
      // The AI choice is lifted out of the consent so that the switch can change it alone, even
      // for an account that has no consent object yet. In that case it starts as false.
      return { notice, requests, ai: notice.consent?.ai ?? false };
    },
  });
  const allowAi = useAction({
    idOf: String,
    // Consents take turns in PrivacyApi, so switching on and quickly off again sends "on" first
    // and "off" last.
    run: (ai: boolean, { backend }) => PrivacyApi.consent(backend, ai),
    // Moves the switch right away by replacing only the AI value. The notice and the requests stay
    // as loaded, so the consent line changes only with the reload.
    atOnce: (ai) => privacy.showAtOnce((known) => ({ ...known, ai })),
    // Picks the message by the value that was sent, not by the backend's reply.
    done: (_, ai) => (ai ? S.prvAiOn : S.prvAiOff),
    failed: privacyWhy,
    reloads: [PrivacyApi.key],
  });

  return (
    <KsPage wide title={S.prvTitle} subtitle={S.prvSubtitle} load={privacy} why={privacyWhy}>
      {({ notice, requests, ai }) => (
        <>
          <KsGroup>
            <KsRow
              icon={NoticeIcon}
              title={S.prvNotice}
              subtitle={consentLine(notice)}
              onTap={
                settings.privacyNoticeUrl ? () => void openWebPage(settings.privacyNoticeUrl) : undefined
              }
            />
            <KsSwitchTile
              icon={AiIcon}
              tint={Ks.palette.violet}
              title={S.prvAi}
              subtitle={S.prvAiBody}
              value={ai}
              onChanged={(on) => void allowAi.run(on)}
            />
          </KsGroup>
          <Columns>
            <Column>
              <RequestForm responseDays={notice.responseDays} />
              {requests.length > 0 && (
                <KsGroup>
                  {requests.map((request, place) => (
                    // oxlint-disable-next-line react/no-array-index-key -- a request may come without a reference
                    <RequestRow key={`${request.id} ${place}`} request={request} />
                  ))}
                </KsGroup>
              )}
            </Column>
            <Column>
              <NomineeForm />
              <KsNote icon={MailIcon} text={S.prvQuestions(notice.contact || settings.privacyContact)} />
            </Column>
          </Columns>
        </>
      )}
    </KsPage>
  );
};

/**
 * The resolution is left out while it is empty, which is also how a missing one is read. Its text
 * comes from the backend in an unknown language, so the browser works out the writing direction.
 */
const RequestRow = ({ request }: { request: PrivacyRequest }) => (
  <div className={styles.request}>
    <KsLine gap={12} justify="space-between">
      <strong>{kindWording(request.kind).name}</strong>
      <KsStatusPill {...statusPill(request)} />
    </KsLine>
    <p className={styles.text}>{requestLine(request)}</p>
    {request.resolution && <p dir="auto">{request.resolution}</p>}
  </div>
);
