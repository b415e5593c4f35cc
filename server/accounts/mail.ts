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

/** After a failed check nobody else waits for another one within this time, ms. */
const PAUSE = 60_000;

/** Sends mails by SMTP. In development without an SMTP server it prints them to the log. */
export class Mailer {
  private readonly transport;
  /** The check that runs, or the one that has just failed. */
  private checking: Promise<boolean> | undefined;

  constructor(private readonly settings: Settings) {
    this.transport = settings.smtpUrl ? createTransport({ url: settings.smtpUrl, ...PATIENCE }) : null;
  }

  /** Throws when no mail can be sent now. */
  async check(): Promise<void> {
    this.checking ??= this.isReady();
    const isReady = await this.checking;
    if (isReady) this.checking = undefined;
    else throw new CallError('unavailable', 'cloud_mail_unavailable');
  }

  private async isReady(): Promise<boolean> {
    if (!this.transport) return !this.settings.production;
    return this.transport.verify().catch((error) => {
      console.error(`mail: ${error.message}`);
      setTimeout(() => {
        this.checking = undefined;
      }, PAUSE).unref();
      return false;
    });
  }

  async send(mail: Mail): Promise<void> {
    if (this.transport) await this.transport.sendMail({ ...mail, from: this.settings.mailFrom });
    else if (!this.settings.production) console.log(`To ${mail.to}: ${mail.subject}\n${mail.text}`);
  }
}
