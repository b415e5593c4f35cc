import { createTransport } from 'nodemailer';
import { CallError } from '../errors';
import type { Settings } from '../settings';

export interface Mail {
  to: string;
  subject: string;
  text: string;
}

/** How long to wait for the SMTP server, ms. Apps wait 15 seconds for the reply to a call. */
const PATIENCE = { connectionTimeout: 10_000, greetingTimeout: 10_000 };

/** Sends mails by SMTP. In development without an SMTP server it prints them to the log. */
export class Mailer {
  private readonly transport;

  constructor(private readonly settings: Settings) {
    this.transport = settings.smtpUrl ? createTransport({ url: settings.smtpUrl, ...PATIENCE }) : null;
  }

  /** Throws when no mail can be sent now. */
  async check(): Promise<void> {
    const isReady = this.transport
      ? await this.transport.verify().catch(logFailure)
      : !this.settings.production;
    if (!isReady) throw new CallError('unavailable', 'cloud_mail_unavailable');
  }

  async send(mail: Mail): Promise<void> {
    if (this.transport) await this.transport.sendMail({ ...mail, from: this.settings.mailFrom });
    else if (!this.settings.production) console.log(`To ${mail.to}: ${mail.subject}\n${mail.text}`);
  }
}

const logFailure = (error: Error) => {
  console.error(`mail: ${error.message}`);
  return false;
};
