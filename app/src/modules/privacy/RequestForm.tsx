import { useState } from "react";
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { KsButton, KsCard, KsForm, KsSectionHeader, KsSelect, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { PrivacyApi, requestKinds, type RequestKind } from "./PrivacyApi";
import styles from "./PrivacyPage.module.css";
import { kindWording, privacyWhy, receivedLine } from "./privacyWording";

const fewestCharacters = 10;

export const RequestForm = ({ responseDays }: { responseDays: number }) => {
  const { backend } = useServices();
  const [kind, setKind] = useState<RequestKind>("access");
  const [details, setDetails] = useState("");
  const { hint, needsDetails } = kindWording(kind);
  const isShort = needsDetails && details.trim().length < fewestCharacters;

  const send = useAction({
    run: () => PrivacyApi.request(backend, kind, details.trim()),
    done: receivedLine,
    failed: privacyWhy,
    reloads: [PrivacyApi.key],
  });
  const submit = async () => {
    if (await send.run()) setDetails("");
  };

  return (
    <section>
      <KsSectionHeader title={S.prvMakeRequest} />
      <KsCard>
        <KsForm onSubmit={() => void submit()}>
          <p className={styles.text}>{S.prvRequestBody(responseDays)}</p>
          <KsSelect
            label={S.prvWhatAbout}
            options={requestKinds.map((value) => ({ value, label: kindWording(value).name }))}
            value={kind}
            onChange={setKind}
          />
          <KsTextField
            multiline
            label={needsDetails ? S.prvDetails : S.prvDetailsOpt}
            helper={hint}
            problem={isShort ? S.prvMoreText : undefined}
            readOnly={send.isBusy()}
            value={details}
            onChange={setDetails}
          />
          <div className={styles.buttons}>
            <KsButton type="submit" icon={SendIcon} busy={send.isBusy()}>
              {send.isBusy() ? S.prvSending : S.prvSend}
            </KsButton>
          </div>
        </KsForm>
      </KsCard>
    </section>
  );
};
