import { showErrorNotification } from "@/config/themes";
import { S } from "@/generated/S";
import { PageFault } from "./PageFault";

/** A newer app may have taken the place of this one, with other files. Without a network the page stays. */
const startAnew = async () => {
  const isReachable = await fetch("/", { cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (isReachable) location.reload();
  else showErrorNotification(S.cwNetwork);
};

/** In place of a page that could not be loaded. */
export const MissingPage = () => <PageFault onRetry={() => void startAnew()} />;
