import { useNavigate } from "react-router";
import { pageOfLink } from "@/utils/appRouter";
import { hasPageBelow } from "@/utils/pageStack";
import { QrCodeScannerPage } from "./QrCodeScannerPage";
import type { ScannedCode } from "./readCode";

/** The scanner as a page of its own: it opens what the code links to, or goes back. */
export const ScanLinkPage = () => {
  const navigate = useNavigate();
  const finish = (code?: ScannedCode) => {
    const page = code && pageOfLink(code.text);
    if (!page) return void (hasPageBelow() ? navigate(-1) : navigate("/", { replace: true }));
    const search = new URLSearchParams(page.query).toString();
    return void navigate({ pathname: page.path, search }, { replace: true });
  };
  return <QrCodeScannerPage onClose={finish} />;
};
