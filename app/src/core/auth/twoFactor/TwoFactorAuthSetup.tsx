import type { TwoFaProviderType } from "@kestrin/client";
import { useNavigate, useSearchParams } from "react-router";
import { KsButton, useBack } from "@/config/themes";
import { S } from "@/generated/S";
import { MethodList } from "./MethodList";
import { providerIn } from "./providers";
import { SetUpBackupCodes } from "./SetUpBackupCodes";
import { SetUpByMessage } from "./SetUpByMessage";
import type { SetUpProps } from "./SetUpProps";
import { SetUpTotp } from "./SetUpTotp";
import { useTwoFactorSettings } from "./useTwoFactorSettings";

const pages = {
  TOTP: SetUpTotp,
  SMS: (props: SetUpProps) => <SetUpByMessage {...props} type="SMS" />,
  EMAIL: (props: SetUpProps) => <SetUpByMessage {...props} type="EMAIL" />,
  BACKUP_CODE: SetUpBackupCodes,
};

/** Second factors of the account, one at a time: a setting, or with "force" a part of the sign-in. */
export const TwoFactorAuthSetup = () => {
  const navigate = useNavigate();
  const back = useBack();
  const [query, setQuery] = useSearchParams();
  const provider = providerIn(query);
  const isForced = query.get("force") === "true";
  const open = (type: TwoFaProviderType) =>
    setQuery((before) => new URLSearchParams({ ...Object.fromEntries(before), selectedProvider: type }));
  const leave = back ?? (() => void navigate(isForced ? "/login/mfaForce" : "/profile", { replace: true }));

  if (!provider) return <MethodList isForced={isForced} onBack={leave} onSetUp={open} />;
  const SetUp = pages[provider];
  return (
    <SetUp
      onBack={leave}
      onDone={() => void navigate(`/login/mfaForceSuccess?${query}`, { replace: true })}
      otherWay={isForced && <OtherWay onChoose={leave} />}
    />
  );
};

/** People who have to set up a method may lack the phone or the app for this one. */
const OtherWay = ({ onChoose }: { onChoose: () => void }) => {
  const { data: methods = [] } = useTwoFactorSettings();
  if (methods.length < 2) return null;
  return (
    <KsButton look="text" onClick={onChoose}>
      {S.tryAnotherWay}
    </KsButton>
  );
};
