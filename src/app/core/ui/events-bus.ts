import { Injectable } from '@angular/core';
import { Subject, type Subscription } from 'rxjs';

/** Tells screens of changes made elsewhere. Nothing is kept: only who listens at that moment hears it. */
@Injectable({ providedIn: 'root' })
export class EventsBus {
  private readonly channels = new Map<string, Subject<unknown>>();

  subscribe<T = unknown>(channel: string, handler: (value: T) => void): Subscription {
    const subject = this.channels.get(channel) ?? new Subject<unknown>();
    this.channels.set(channel, subject);
    return subject.subscribe((value) => handler(value as T));
  }

  publish(channel: string, value?: unknown): void {
    this.channels.get(channel)?.next(value);
  }

  /** Ends the channel for everybody; a screen that leaves ends its own subscription instead. */
  unsubscribe(channel: string): void {
    this.channels.get(channel)?.complete();
    this.channels.delete(channel);
  }
}
