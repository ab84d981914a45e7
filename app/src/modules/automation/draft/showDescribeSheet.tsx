import { openLayer } from "@/config/themes";
import { DescribeSheet } from "./DescribeSheet";

/** Makes an automation from a sentence; one that is given is drafted at once. True when it was saved. */
export const showDescribeSheet = async ({
  text = "",
}: { text?: string | undefined } = {}): Promise<boolean> =>
  (await openLayer<boolean>((layer) => <DescribeSheet layer={layer} firstText={text} />)) === true;
