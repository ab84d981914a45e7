/*
 * Asks the backend for a test message and lists the outcome by channel in a dialog. The request
 * carries no choices, so the backend can go only by what is saved; the row therefore can't be
 * tapped while there are unsaved changes, and asks to save first. If the request fails, the dialog
 * stays shut.
 */
import { useState } from "react";
import GoingIcon from "~icons/material-symbols/check-circle-rounded";
import StoppedIcon from "~icons/material-symbols/do-not-disturb-on-outline-rounded";
import RingIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import { KsButton, KsDialog, KsGroup, KsRow, KsSpinner, KsStack } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import styles from "./delivery.module.css";
import { DeliveryApi, type TestResult } from "./DeliveryApi";
import { resultLine } from "./deliveryWording";

/** Sends a test through every channel, and reports the outcome of each. */
export function TestGroup({ dirty, phones }: { dirty: boolean; phones: number }) {
  // Kept apart from `open` and not cleared on closing, so that the list doesn't go empty while the
  // dialog is still disappearing.
  const [results, setResults] = useState<readonly TestResult[]>([]);
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  const test = useAction({
    async run(_, { backend, notifications }) {
      // The results are set before the dialog opens, so it doesn't show those of an earlier test.
      setResults(await DeliveryApi.test(backend));
      setOpen(true);
      // Neither awaited nor allowed to fail the action: the test has already succeeded, whatever
      // becomes of the unread count.
      notifications.unread.update().catch(() => undefined);
    },
    failed: S.ndTestFailed,
  });
  const registered = phones > 0 ? S.ndAppPhones(phones) : S.ndAppNone;

  return (
    <>
      <KsGroup title={S.ndCheck}>
        <KsRow
          icon={RingIcon}
          title={S.ndSendTest}
          subtitle={dirty ? S.ndSaveFirst : registered}
          trailing={test.isBusy() && <KsSpinner size={20} />}
          onTap={dirty ? undefined : () => void test.run()}
        />
      </KsGroup>
      <KsDialog
        open={open}
        onClose={close}
        title={S.ndTestSent}
        actions={
          <KsButton look="text" onClick={close}>
            {S.close}
          </KsButton>
        }
      >
        <KsStack as="ul" className={styles.results}>
          {results.map((result) => (
            <li key={result.channel} data-going={result.going || undefined}>
              {result.going ? <GoingIcon /> : <StoppedIcon />}
              {resultLine(result)}
            </li>
          ))}
        </KsStack>
      </KsDialog>
    </>
  );
}
