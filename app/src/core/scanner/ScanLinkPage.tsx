import { useNavigate } from "react-router";
import { showErrorNotification } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateByAppLink, pageOfLink } from "@/utils/appRouter";
import { hasPageBelow } from "@/utils/pageStack";
import { QrCodeScannerPage } from "./QrCodeScannerPage";
import type { ScannedCode } from "./readCode";

/** The scanner as a page of its own: it opens what the code links to, or goes back. */
export const ScanLinkPage = () => {
  const navigate = useNavigate();
  const finish = (code?: ScannedCode) => {
    if (code && pageOfLink(code.text)) {
      navigateByAppLink(code.text, { replace: true });
      return;
    }
    if (code) showErrorNotification(S.pvBadQr);
    void (hasPageBelow() ? navigate(-1) : navigate("/", { replace: true }));
  };
  return <QrCodeScannerPage onClose={finish} />;
};
