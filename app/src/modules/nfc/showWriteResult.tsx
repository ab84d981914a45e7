import DoneIcon from "~icons/material-symbols/check-circle-rounded";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import { Ks, KsButton, KsDialog, KsIconChip, KsLine, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";

/** Shows the problem, or what the tag does from now on. */
export const showWriteResult = (problem: string | undefined, willRun: string) =>
  openLayer((layer) => (
    <KsDialog
      {...modalOf(layer)}
      alert
      title={
        <KsLine as="span" gap={12}>
          <KsIconChip
            icon={problem ? ErrorIcon : DoneIcon}
            color={problem ? Ks.palette.danger : Ks.palette.success}
          />
          {problem ? S.nfwCouldNotWrite : S.nfwProgrammed}
        </KsLine>
      }
      actions={<KsButton onClick={() => layer.close()}>{S.nfwOk}</KsButton>}
    >
      {problem ?? willRun}
    </KsDialog>
  ));
